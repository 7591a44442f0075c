import { randomBytes } from 'node:crypto'
import { defineConfig } from '@playwright/test'
import { findChromium } from './scripts/chromium.mjs'

// the built app signs uploads with it, and the tenant checks them
process.env.VITE_UPLOAD_SECRET_KEY ??= randomBytes(16).toString('hex')

// phone, tenant and errand must agree on which day it is, and midnight mustn't fall into a run: they live where it is noon
const hoursPastNoon = new Date().getUTCHours() - 12
process.env.ERRAND_ZONE ??= `Etc/GMT${hoursPastNoon < 0 ? '' : '+'}${hoursPastNoon}`
process.env.TZ = process.env.ERRAND_ZONE

export default defineConfig({
  testDir: 'tests',
  fullyParallel: true,
  // an errand waits little: half of the cores, as by default, would leave the others idle
  workers: '90%',
  reporter: 'dot',
  timeout: 60_000,
  expect: { timeout: 10_000 },
  webServer: {
    command: 'node tests/serve.mjs',
    // the named groups become variables of the environment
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
    // a trace slows every errand, also those that pass: run the one that failed again with --trace on
    screenshot: 'only-on-failure',
  },
})
