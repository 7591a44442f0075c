import { chromium } from '@playwright/test'
import { findChromium } from '../scripts/chromium.mjs'

/** For each window, so for each test, Chromium starts three processes that no test needs. They take a second to start. */
const unwanted = ['WebUIOmniboxPopup', 'WebUIOmniboxAimPopup', 'SpareRendererForSitePerProcess']

const flag = '--disable-features='

/**
 * Sets the browser argument that switches these processes off. Chromium uses only the last `--disable-features`, so this
 * one repeats Playwright's list.
 */
export default async function leanBrowser() {
  const probe = await chromium.launchServer({ executablePath: findChromium() })
  const usual = probe.process().spawnargs.find((argument) => argument.startsWith(flag))
  await probe.kill()
  process.env.LEAN_BROWSER = [usual ?? flag, ...unwanted].join()
}
