const title = '导游资格考试 备考讲义'

const lines = [
  '一、笔试四科',
  '政策与法律法规：先记框架，再记期限和罚则里的数字。',
  '导游业务：按接团的先后顺序，把服务程序串成一条线。',
  '全国导游基础知识：内容最多，每天一章，及时回顾。',
  '地方导游基础知识：对着地图记，和面试景点一起准备。',
  '',
  '二、面试',
  '每个景点写一篇导游词，先列提纲，再练到脱稿。',
  '应变问答分三步：安抚游客，解决问题，报告旅行社。',
  '',
  '三、每天一小时',
  '听课三十分钟，做题二十分钟，重做错题十分钟。',
]

/** The font's encoding uses two bytes per character. */
const letters = (text: string) => `<${Buffer.from(text, 'utf16le').swap16().toString('hex')}>`

const page = `BT /F1 24 Tf 72 750 Td ${letters(title)} Tj /F1 14 Tf 28 TL T* ${lines.map((line) => `${letters(line)} '`).join(' ')} ET`

/** PDF readers have this Chinese font or a replacement, so the file doesn't embed one. */
const objects = [
  '<< /Type /Catalog /Pages 2 0 R >>',
  '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
  '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
  `<< /Length ${page.length} >>\nstream\n${page}\nendstream`,
  '<< /Type /Font /Subtype /Type0 /BaseFont /STSong-Light /Encoding /UniGB-UCS2-H /DescendantFonts [6 0 R] >>',
  '<< /Type /Font /Subtype /CIDFontType0 /BaseFont /STSong-Light /FontDescriptor 7 0 R ' +
    '/CIDSystemInfo << /Registry (Adobe) /Ordering (GB1) /Supplement 2 >> >>',
  '<< /Type /FontDescriptor /FontName /STSong-Light /Flags 6 /FontBBox [0 -200 1000 900] ' +
    '/ItalicAngle 0 /Ascent 880 /Descent -120 /CapHeight 880 /StemV 80 >>',
]

/** The only document of the asset server: a PDF with one page. */
export function handout() {
  let file = '%PDF-1.4\n'
  let table = '0000000000 65535 f \n'
  for (const [place, object] of objects.entries()) {
    table += `${String(file.length).padStart(10, '0')} 00000 n \n`
    file += `${place + 1} 0 obj\n${object}\nendobj\n`
  }
  const size = objects.length + 1
  return Buffer.from(
    `${file}xref\n0 ${size}\n${table}trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`,
  )
}
