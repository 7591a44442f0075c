import { chromium } from '@playwright/test'
import { findChromium } from '../scripts/chromium.mjs'

/** With each window, so for each errand, Chromium starts three processes that no errand sees: a second of work. */
const unwanted = ['WebUIOmniboxPopup', 'WebUIOmniboxAimPopup', 'SpareRendererForSitePerProcess']

const flag = '--disable-features='

/** Hands the workers the argument that turns them off. Chromium obeys only the last such list, so ours extends Playwright's. */
export default async function leanBrowser() {
  const probe = await chromium.launchServer({ executablePath: findChromium() })
  const usual = probe.process().spawnargs.find((argument) => argument.startsWith(flag))
  await probe.kill()
  process.env.LEAN_BROWSER = [usual ?? flag, ...unwanted].join()
}
