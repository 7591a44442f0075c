import { build, type Rollup } from 'vite'
import { expect, test } from './fixtures'

declare const richText: typeof import('../src/platform/richText')

test.describe.configure({ mode: 'default' })

// The filter needs the DOM of a real browser, so it is built and loaded into a page.
let code: string
test.beforeAll(async () => {
  const lib = { entry: 'src/platform/richText.ts', name: 'richText', formats: ['iife' as const] }
  const built = await build({ configFile: false, logLevel: 'warn', build: { write: false, lib } })
  code = (built as Rollup.RollupOutput[])[0]!.output[0].code
})

const picture = (style: string) => `<img src="/a.png" style="${style}">`

const cases = {
  'scripts are removed': [
    '<b onclick="run()">甲</b><script>run()</script><svg onload="run()"></svg><img src="/a.png" onerror="run()">',
    '<b>甲</b><img src="/a.png">',
  ],
  'frames and forms are removed': [
    '<iframe src="https://a.cn"></iframe><form action="https://a.cn"><input><button>甲</button></form>',
    '甲',
  ],
  'links open in a new tab or not at all': [
    '<a href="https://a.cn">甲</a><a href="javascript:run()">乙</a><a href="#/pages/b">丙</a>',
    '<a href="https://a.cn" target="_blank" rel="noopener">甲</a><a>乙</a><a>丙</a>',
  ],
  'nothing has a fixed position': [
    '<b style="POSITION: Fixed !important; top: 0">甲</b><i style="--p: fixed; position: var(--p)">乙</i>',
    '<b style="top: 0px;">甲</b><i style="--p: fixed;">乙</i>',
  ],
  'layout units are converted': [
    '<i class="fixed" style="font-size: 36rpx; margin: -8rpx 2px">甲</i>',
    '<i style="font-size: 0.36rem; margin: -0.08rem 2px">甲</i>',
  ],
  'a text from a plain field keeps its signs and its lines': [
    '若a<b：\n按<Enter>键，List<String>',
    '<div style="white-space: pre-line">若a&lt;b：\n按&lt;Enter&gt;键，List&lt;String&gt;</div>',
  ],
  'a text with some tags keeps its signs': [
    'CO<sub>2</sub>：若a<b且b>c，则x<y 时，P<AVC=5<MC。a<b 且 b>c',
    'CO<sub>2</sub>：若a&lt;b且b&gt;c，则x&lt;y 时，P&lt;AVC=5&lt;MC。a&lt;b 且 b&gt;c',
  ],
  'odd tags are no text': [
    `<p style="font-family:"宋体"">甲</p ><span lang=EN-US\nstyle='color:red'>乙</span><b 宋体="" @x="1">丙</b><audio controls></audio>`,
    '<p style="font-family:" class="rich-text-words">甲</p><span style="color:red">乙</span><b>丙</b><audio controls=""></audio>',
  ],
  'a line is as high as its formula from Word': [
    '<span style="position: relative; top: 12pt"><img src="/a.png"></span><b style="position: relative; top: -5pt">乙</b>',
    '<span style="position: relative; vertical-align: -12pt;"><img src="/a.png"></span><b style="position: relative; top: -5pt">乙</b>',
  ],
  'an indent leaves room for a signature': [
    '<p style="text-indent: 450pt; margin-left: 30px"></p><p style="text-indent: 30em"></p>',
    '<p style="text-indent: 80%; margin-left: 30px;"></p><p style="text-indent: 64%;"></p>',
  ],
  'only a long address breaks in the cell of a table': [
    '<table><tbody><tr><td style="word-break: break-all">2580</td><td style="word-break: break-all">www.example.com/a</td><td style="word-break: keep-all">欧阳修远</td></tr></tbody></table>',
    '<table><tbody><tr><td style="">2580</td><td style="word-break: break-all" class="rich-text-words">www.example.com/a</td><td style="word-break: keep-all">欧阳修远</td></tr></tbody></table>',
  ],
  'lists keep their kind of numbers': [
    '<ol type="A" start="3"><li value="7">甲</li></ol>',
    '<ol type="A" start="3" style="list-style-type: upper-alpha;"><li value="7">甲</li></ol>',
  ],
  'lines end between English words, and indents stay': [
    '&nbsp;&nbsp;The&nbsp;Stone&nbsp;Forest',
    '&nbsp;&nbsp;The Stone Forest',
  ],
  'a unit of web pages has its usual size': [
    '<!--StartFragment--><i style="font-size: 1.5rem">甲</i>',
    '<i style="font-size: 24px">甲</i>',
  ],
  'a picture keeps its shape when the page narrows it': [
    picture('width: 1200rpx; max-width: 100% !important; height: 600rpx;'),
    picture('width: 12rem; height: auto; max-width: 100% !important; aspect-ratio: 12 / 6;'),
  ],
}

for (const [name, [html, clean]] of Object.entries(cases)) {
  test(`rich text of the server: ${name}`, async ({ page }) => {
    await page.addScriptTag({ content: code })
    expect(await page.evaluate((text) => richText.cleanRichText(text), html)).toBe(clean)
  })
}

test('the installed app loads pictures from other web pages', async ({ page }) => {
  await page.addScriptTag({ content: code })
  const clean = await page.evaluate(() => {
    Object.assign(window, { webkit: { messageHandlers: { bridge: {} } } })
    return richText.cleanRichText('<img src="//a.cn/1.png"><img src="http://a.cn/2.png">')
  })
  expect(clean).toBe('<img src="https://a.cn/1.png"><img src="https://a.cn/2.png">')
})
