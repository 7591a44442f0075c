import { single } from './drafts.ts'

// A formula as Word writes it: a picture that lies below the line, and a ">" in its description.
const rate =
  '<span style="position:relative;top:12.0pt;mso-text-raise:-12.0pt"><img width="120" height="40" alt="H>h" src="/assets-server/formula/temperature.png"></span>'

/** Questions as tenants type them in, or paste them from other programs. */
export const pasted = {
  formula: single(
    `山顶海拔H米，山脚海拔h米，山脚气温为t。山顶气温的估算公式是${rate}。若山脚海拔2000米、气温20℃，则海拔3000米处约为（　）。`,
    ['12℃', '14℃', '16℃', '26℃'],
    'B',
    '两地相差1000米，气温约下降6℃，所以约为14℃。带团上高海拔景区前，要提醒游客添衣。',
  ),
  lessThan: single(
    '甲地海拔a米，乙地海拔b米，两地纬度相近。若a<b，则甲地的气温通常（　）。',
    ['比乙地高', '比乙地低', '与乙地相同', '无法比较'],
    'A',
    '海拔每升高100米，气温约下降0.6℃。因为a<b，所以甲地更暖和。',
  ),
  poet: single(
    '“朝辞白帝彩云间，千里江陵一日还”的作者是（　）。',
    ['[唐]李白', '[唐]杜甫', '[宋]苏轼', '[宋]陆游'],
    'A',
    '出自李白的《早发白帝城》。白帝城在重庆奉节，是长江三峡的起点。',
  ),
}
