// Creates the video, sound and stream of the lessons again. README.md says what it needs.
import { spawnSync } from 'node:child_process'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { chromium } from '@playwright/test'
import { runnerImport } from 'vite'
import { findChromium } from '../../scripts/chromium.mjs'

const folder = import.meta.dirname
const { module: lesson } = await runnerImport(join(folder, 'lesson.ts'))
const drafts = mkdtempSync(join(tmpdir(), 'lesson-'))

const browser = await chromium.launch({ executablePath: findChromium() })
const page = await browser.newPage({ viewport: { width: 640, height: 360 } })
for (let second = 0; second < lesson.seconds; second++) {
  await page.setContent(`<body style="margin: 0">${lesson.pictureAt(second)}`)
  await page.screenshot({ path: join(drafts, `${second}.png`) })
}
await browser.close()
writeFileSync(join(drafts, 'tune.wav'), lesson.tune())

/** Runs ffmpeg in the folder of the files that it writes. */
function ffmpeg(words, cwd = folder) {
  const { status } = spawnSync('ffmpeg', ['-v', 'error', '-y', ...words.split(' ')], { cwd, stdio: 'inherit' })
  if (status !== 0) process.exit(1)
}

// The tune has no tone above 1320 Hz, so 8000 samples a second are enough.
ffmpeg(
  `-framerate 1 -i ${drafts}/%d.png -i ${drafts}/tune.wav -r 2 -c:v libx264 -preset veryslow -tune animation -crf 45 -bf 0 ` +
    `-g 999 -force_key_frames ${lesson.starts} -pix_fmt yuv420p ` +
    '-af volume=0.5 -c:a aac -aac_coder fast -ar 8000 -b:a 4k -movflags +faststart lesson.mp4',
)
ffmpeg(`-i ${drafts}/tune.wav -af volume=0.5 -b:a 16k lesson.mp3`)
ffmpeg(
  '-i ../lesson.mp4 -t 60 -c copy -f hls -hls_time 10 -hls_playlist_type vod -hls_segment_type fmp4 ' +
    '-hls_fmp4_init_filename start.mp4 -hls_segment_filename part%d.m4s lesson.m3u8',
  join(folder, 'stream'),
)
rmSync(drafts, { recursive: true })
