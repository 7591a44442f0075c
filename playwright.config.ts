import { randomBytes } from 'node:crypto'
import { defineConfig } from '@playwright/test'
import { findChromium } from './scripts/chromium.mjs'

// The app signs uploads with this key, and the tenant checks the signatures.
process.env.VITE_UPLOAD_SECRET_KEY ??= randomBytes(16).toString('hex')

// Use a time zone in which it is about noon now. So no test runs over midnight, and the browser, the tenant and the tests have
// the same date.
const hoursPastNoon = new Date().getUTCHours() - 12
process.env.TEST_ZONE ??= `Etc/GMT${hoursPastNoon < 0 ? '' : '+'}${hoursPastNoon}`
process.env.TZ = process.env.TEST_ZONE

export default defineConfig({
  testDir: 'tests',
  fullyParallel: true,
  // By default, the tests use only half of the cores.
  workers: '90%',
  reporter: 'dot',
  timeout: 60_000,
  expect: { timeout: 10_000 },
  webServer: {
    command: 'node tests/serve.mjs',
    // Playwright stores the named groups in the environment variables APP_FOLDER and APP_PORT.
    wait: { stdout: /serving (?<app_folder>.+) at (?<app_port>\d+)\./ },
    gracefulShutdown: { signal: 'SIGTERM', timeout: 1000 },
    timeout: 180_000,
  },
  use: {
    baseURL: `http://localhost:${process.env.APP_PORT}`,
    viewport: { width: 375, height: 760 },
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: process.env.TZ,
    launchOptions: { executablePath: findChromium() },
    // Traces would slow down all tests. If a test fails, run it again with `--trace on`.
    screenshot: 'only-on-failure',
  },
})
