import { build, type Rollup } from 'vite'
import { expect, test } from './fixtures'

declare const fitText: typeof import('../src/platform/fitText')

let code: string
test.beforeAll(async () => {
  const lib = { entry: 'src/platform/fitText.ts', name: 'fitText', formats: ['iife' as const] }
  const built = await build({ configFile: false, logLevel: 'warn', build: { write: false, lib } })
  code = (built as Rollup.RollupOutput[])[0]!.output[0].code
})

const words = '甲乙丙丁戊己庚辛壬癸子丑寅卯辰巳午未申酉'

// The text is 200 pixels wide. Its lines have ten signs, and are 20 pixels high.
const cases: [name: string, html: string, lines: number][] = [
  ['a line that must not wrap', `<p style="white-space: nowrap">${words}</p>`, 2],
  ['a line that ends with an ellipsis', `<p style="white-space: nowrap; overflow: hidden">${words}</p>`, 2],
  ['a block for a wide screen', `<div style="width: 600px"><p style="min-width: 500px">${words}</p></div>`, 2],
  [
    'columns that don’t fit',
    `<div style="display: flex">${'<p style="flex: none; width: 150px">甲乙丙丁戊己</p>'.repeat(2)}</div>`,
    2,
  ],
  [
    'a line with a place on the sheet',
    `<p style="position: absolute; left: 90px; white-space: nowrap">${words}</p>`,
    2,
  ],
  [
    'a diagram',
    `<p>甲</p>${[0, 150, 300].map((left) => `<b style="position: absolute; top: 0; left: ${left}px">乙</b>`).join('')}`,
    1,
  ],
  ['a text with a note below its last line', '<p>甲</p><b style="position: absolute; top: 60px">乙</b>', 4],
  ['a block with a fixed height', `<p style="height: 20px">${words}</p>`, 2],
  ['a block for smaller letters', `<p style="width: 340px; height: 20px">${words}</p><p>甲</p>`, 3],
  [
    'a block that is also too small on a wide screen',
    `<p style="height: 20px; overflow: hidden">${words.repeat(9)}</p>`,
    1,
  ],
  ['a formula', `<p style="white-space: nowrap">${'<i>a+b</i>'.repeat(20)}</p>`, 1],
]

for (const [name, html, lines] of cases) {
  test(`${name} has ${lines} lines on a phone`, async ({ page }) => {
    await page.setContent(
      `<style>* { margin: 0 } div { font: 20px/20px sans-serif }</style><div id="text">${html}</div>`,
    )
    await page.addStyleTag({ content: '#text { position: relative; width: 200px; overflow: auto hidden }' })
    await page.addScriptTag({ content: code })
    const text = page.locator('#text')
    await text.evaluate((element: HTMLElement) => fitText.fitText(element))
    expect(await text.evaluate((element) => Math.round(element.clientHeight / 20))).toBe(lines)
  })
}
