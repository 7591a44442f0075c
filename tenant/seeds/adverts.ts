import type { LinkRecord } from '../../src/common/api/records'

const drawings = {
  coupon: `<path d="M0 40h200v40a20 20 0 0 0 0 40v40H0v-40a20 20 0 0 0 0-40z"/>
    <path d="M136 56v88" stroke="currentColor" stroke-width="4" stroke-dasharray="8 12"/>
    <text x="68" y="120" font-size="52" font-weight="700" fill="currentColor">¥50</text>
    <text x="160" y="111" font-size="32" fill="currentColor">券</text>`,
  paper: `<rect x="30" width="140" height="190" rx="16"/>
    <path d="M56 50l10 10 18-20M56 96l10 10 18-20M56 142l10 10 18-20M104 50h40M104 96h40M104 142h40" fill="none" stroke="currentColor" stroke-width="10"/>`,
  crown: `<path d="M10 50l46 40 44-66 44 66 46-40-20 110H30z" stroke="#fff" stroke-width="12"/>
    <path d="M60 130h80" stroke="currentColor" stroke-width="10"/>`,
  flag: `<path d="M50 6v188" stroke="#fff" stroke-width="12"/>
    <path d="M56 20h124l-30 40 30 40H56z" stroke="#fff" stroke-width="8"/>
    <path d="M84 60l14 14 26-28" fill="none" stroke="currentColor" stroke-width="10"/>`,
}

interface Poster {
  title: string
  text: string
  button: string
  /** The ground, from its upper to its lower end. */
  colors: [string, string]
  drawing: keyof typeof drawings
  height?: number
}

/** An advertisement as a tenant would upload it, 600 wide. */
function poster({ title, text, button, colors: [upper, lower], drawing, height = 800 }: Poster) {
  const middle = height / 2
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 ${height}" width="600" height="${height}"
    font-family="PingFang SC, Noto Sans CJK SC, sans-serif" text-anchor="middle" fill="#fff">
  <linearGradient id="ground" x2="0" y2="1"><stop stop-color="${upper}"/><stop offset="1" stop-color="${lower}"/></linearGradient>
  <clipPath id="card"><rect width="600" height="${height}" rx="${height > 800 ? 0 : 32}"/></clipPath>
  <g clip-path="url(#card)">
    <rect width="600" height="${height}" fill="url(#ground)"/>
    <g fill-opacity=".1"><circle cx="540" cy="70" r="190"/><circle cx="40" cy="${height - 60}" r="240"/></g>
  </g>
  <text x="300" y="${middle - 235}" font-size="64" font-weight="700">${title}</text>
  <text x="300" y="${middle - 170}" font-size="30" fill-opacity=".85">${text}</text>
  <g transform="translate(180 ${middle - 110}) scale(1.2)" color="${lower}" stroke-linecap="round" stroke-linejoin="round">${drawings[drawing]}</g>
  <rect x="150" y="${middle + 190}" width="300" height="88" rx="44"/>
  <text x="300" y="${middle + 246}" font-size="34" font-weight="600" fill="${lower}">${button}</text>
</svg>`
  return `data:image/svg+xml,${encodeURIComponent(svg)}`
}

/** Fills the screen while the app starts. */
export const opening: LinkRecord = {
  id: 1,
  img: poster({
    title: '今年就拿证',
    text: '导游资格考试全程班，陪你从零到上岗',
    button: '看看课程',
    colors: ['#ff8a4c', '#f04e23'],
    drawing: 'flag',
    height: 1300,
  }),
  pageInfo: { path_url: '/pages/shopPackage/ShopDetailPage/ClassDetailPage' },
  page_param: 401,
}

const coupons: LinkRecord = {
  id: 1,
  img: poster({
    title: '备考满减券',
    text: '全场满199元可用，限时15天',
    button: '立即领取',
    colors: ['#ff9a5a', '#f04e23'],
    drawing: 'coupon',
  }),
  pageInfo: { path_url: '/pages/shopPackage/couponCenterPage/couponCenterPage' },
}

const bank: LinkRecord = {
  id: 2,
  img: poster({
    title: '每天二十题',
    text: '考前三十天，把易错点一个个拿下',
    button: '开始练习',
    colors: ['#4f9bff', '#2f5bea'],
    drawing: 'paper',
  }),
  pageInfo: { path_url: '/pages/mainPackage/StudyCenterPage/StudyCenterPage' },
  page_param: 501,
}

const membership: LinkRecord = {
  id: 3,
  img: poster({
    title: '会员免费学',
    text: '开通会员，精选课程和题库随便学',
    button: '了解权益',
    colors: ['#5b5470', '#2b2740'],
    drawing: 'crown',
  }),
  pageInfo: { path_url: '/pages/mainPackage/UserCenterPage/UserCenterPage' },
}

/** What pops up on the home tab (1) and after a payment (5). */
export const popups: Record<number, LinkRecord[]> = { 1: [coupons, bank, membership], 5: [membership] }
