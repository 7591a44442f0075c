import { randomBytes } from 'node:crypto'
import { defineConfig } from '@playwright/test'
import { findChromium } from './scripts/chromium.mjs'

// the built app signs uploads with it, and the tenant checks them
process.env.VITE_UPLOAD_SECRET_KEY ??= randomBytes(16).toString('hex')

export default defineConfig({
  testDir: 'tests',
  fullyParallel: true,
  reporter: 'list',
  timeout: 30_000,
  webServer: { command: 'node tests/serve.mjs', wait: { stdout: /serving/ }, timeout: 180_000 },
  use: {
    baseURL: 'http://localhost:5301',
    viewport: { width: 375, height: 760 },
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    launchOptions: { executablePath: findChromium() },
    trace: 'retain-on-failure',
  },
  projects: [
    { name: 'shop', testIgnore: '**/college/**' },
    { name: 'college', testMatch: '**/college/**', use: { baseURL: 'http://localhost:5302' } },
  ],
})
