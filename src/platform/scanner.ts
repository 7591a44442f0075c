import { Capacitor } from '@capacitor/core'
import { ShownError } from './errors'

/** The error codes of the scanner's plugin. Android and iOS have the same ones. */
const failure = { cancelled: 'OS-PLUG-BARC-0006', noCamera: 'OS-PLUG-BARC-0007' }

/** Scans a code with the phone's camera. Returns its text, or undefined if the user cancels. */
export async function scanCode(): Promise<string | undefined> {
  if (Capacitor.isNativePlatform()) return scanOnPhone()
  // The demo replaces the scanner. Write the condition out here, so that other builds leave out the demo's code.
  if (import.meta.env.MODE === 'demo') return (await import('./demo/scanner')).demoScan()
  throw new ShownError('浏览器中不支持扫码，请在手机应用中使用')
}

async function scanOnPhone() {
  const { CapacitorBarcodeScanner, CapacitorBarcodeScannerTypeHint } = await import('@capacitor/barcode-scanner')
  try {
    const { ScanResult } = await CapacitorBarcodeScanner.scanBarcode({
      hint: CapacitorBarcodeScannerTypeHint.ALL,
      scanInstructions: '将二维码放入框内，即可自动扫描',
      cancelButtonAccessibilityLabel: '取消',
      torchButtonOnAccessibilityLabel: '关闭手电筒',
      torchButtonOffAccessibilityLabel: '打开手电筒',
    })
    return ScanResult
  } catch (error) {
    const { code } = error as { code?: string }
    if (code === failure.cancelled) return undefined
    throw new ShownError(code === failure.noCamera ? '请先允许本应用使用相机' : '扫码失败，请稍后重试')
  }
}
