import { dots } from './posters.ts'
import { hours, scroll } from './scrolls.ts'
import { group, line, rect, svg, text, wrapped } from './svg.ts'

/** The colours of the report page. */
const [accent, ink, grey] = ['#16b399', '#17403a', '#5d7671']

/** The bar of a dimension. It grows from the middle to the side that the user leans to. */
function bar(y: number, left: string, right: string, side: number, rate: number) {
  const length = Math.round(rate * 1.9)
  const label = (x: number, words: string, isChosen: boolean, anchor: 'start' | 'end') =>
    text(x, y + 10, 28, words, { color: isChosen ? ink : '#9aaba7', weight: isChosen ? 700 : 400, anchor })
  return (
    label(80, left, !side && rate > 0, 'start') +
    label(670, right, !!side && rate > 0, 'end') +
    rect(185, y - 10, 380, 20, '#e9f3f1', 10) +
    rect(side ? 375 : 375 - length, y - 10, length, 20, accent, 10) +
    line(`M375 ${y - 16}v32`, '#fff', 4) +
    (rate
      ? text(side ? 390 : 360, y + 38, 22, `${rate}%`, { color: accent, weight: 700, anchor: side ? 'start' : 'end' })
      : '')
  )
}

/**
 * The poster for sharing the result of an assessment. `parts` come from its address: the user, the assessment, the
 * result's code, name and text, then one part for each dimension's bar.
 */
export function reportPoster(id: number, parts: string[]) {
  const [who = '', test = '', code = '', name = '', words = '', ...bars] = parts
  const lines = wrapped(words, 20, 5)
  const [textTop, step] = [616, 46]
  const barsTop = textTop + lines.length * step + 34
  const foot = barsTop + bars.length * 82 + 20
  return svg(
    750,
    foot + 220,
    rect(0, 0, 750, foot + 220, '#e4f6f1') +
      scroll(750, 460, hours.spring, { shore: 330, size: 1.1 }) +
      text(56, 112, 30, '测评报告', { color: ink, spacing: 6 }) +
      wrapped(test, 9, 2)
        .map((row, index) => text(56, 176 + index * 58, 46, row, { color: ink, weight: 700 }))
        .join('') +
      rect(32, 380, 686, foot - 380, '#fff', 28) +
      text(375, 448, 28, `${wrapped(who, 14, 1)[0] ?? ''} · ${wrapped(code, 12, 1)[0] ?? ''}`, {
        color: grey,
        anchor: 'middle',
      }) +
      text(375, 530, 54, wrapped(name, 12, 1)[0] ?? '', { color: accent, weight: 800, anchor: 'middle' }) +
      lines.map((row, index) => text(85, textTop + index * step, 29, row, { color: '#33504b' })).join('') +
      bars
        .map((each, index) => {
          const [left = '', right = '', side, rate] = each.split(',')
          const [from = ''] = wrapped(left, 4, 1)
          const [to = ''] = wrapped(right, 4, 1)
          return bar(barsTop + 20 + index * 82, from, to, Number(side) ? 1 : 0, Math.min(Number(rate) || 0, 100))
        })
        .join('') +
      text(56, foot + 96, 36, '启程导考', { color: ink, weight: 700 }) +
      text(56, foot + 146, 26, '长按识别，测测你是哪一种导游', { color: grey }) +
      rect(548, foot + 32, 156, 156, '#fff', 14) +
      group(`translate(563 ${foot + 47}) scale(5.04)`, dots(id)),
  )
}
