import { askInSheet } from './askInSheet'

export async function demoScan() {
  const choice = await askInSheet({ title: '演示：扫码', choices: { scan: '扫到一个二维码', cancel: '取消' } })
  return choice === 'scan' ? 'demo-code' : undefined
}
