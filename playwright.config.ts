import { randomBytes } from 'node:crypto'
import { defineConfig } from '@playwright/test'
import { findChromium } from './scripts/chromium.mjs'

// the built app signs uploads with it, and the tenant checks them
process.env.VITE_UPLOAD_SECRET_KEY ??= randomBytes(16).toString('hex')

export default defineConfig({
  testDir: 'tests',
  fullyParallel: true,
  reporter: 'list',
  timeout: 60_000,
  expect: { timeout: 10_000 },
  webServer: {
    command: 'node tests/serve.mjs',
    // the named ports become variables of the environment
    wait: { stdout: /shop at (?<shop_port>\d+), college at (?<college_port>\d+)\./ },
    gracefulShutdown: { signal: 'SIGTERM', timeout: 1000 },
    timeout: 180_000,
  },
  use: {
    baseURL: `http://localhost:${process.env.SHOP_PORT}`,
    viewport: { width: 375, height: 760 },
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    launchOptions: { executablePath: findChromium() },
    trace: 'retain-on-failure',
  },
  projects: [
    { name: 'shop', testIgnore: '**/college/**' },
    { name: 'college', testMatch: '**/college/**', use: { baseURL: `http://localhost:${process.env.COLLEGE_PORT}` } },
  ],
})
