import { showModal } from '../dialogs'
import type { ChatSharePlugin, ShareTarget } from '../share/chatSharePlugin'

const targets = { chat: '微信好友', moments: '朋友圈' }

async function show(to: ShareTarget, sent: Record<string, string | undefined>) {
  const lines = Object.entries(sent).map(([name, value]) => value && `【${name}】\n${value}`)
  await showModal({ title: `演示：分享到${targets[to]}`, content: lines.filter(Boolean).join('\n') })
}

export const demoChatShare: ChatSharePlugin = {
  sendCard: ({ to, title, path, imageUrl }) => show(to, { 标题: title, 页面: path, 图片: imageUrl }),
  sendAddress: ({ to, title, summary, url, imageUrl }) =>
    show(to, { 标题: title, 摘要: summary, 网址: url, 图片: imageUrl }),
}
