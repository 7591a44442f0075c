import type { CampusRecord, Region } from '../../src/common/api/scheduleIndex'

export const regions: Region[] = [
  { id: 1, code: '530000', name: '云南省' },
  { id: 2, code: '510000', name: '四川省' },
  { id: 3, code: '520000', name: '贵州省' },
]

type Row = [
  region: string,
  name: string,
  score: number,
  comments: number,
  hours: string,
  address: string,
  distance?: string,
]

const rows: Row[] = [
  ['530000', '昆明翠湖校区', 5, 1286, '08:30-21:30', '昆明市五华区翠湖南路64号文林大厦3楼', '1.2'],
  ['530000', '昆明呈贡大学城校区', 4, 742, '09:00-21:00', '昆明市呈贡区聚贤街768号雨花毓秀商业街2栋', '18.6'],
  ['530000', '大理古城校区', 5, 365, '09:00-20:30', '大理市古城人民路中段127号', '327'],
  ['530000', '丽江校区', 4, 198, '09:00-20:00', '丽江市古城区福慧路229号'],
  ['510000', '成都春熙路校区', 4, 2053, '09:00-22:00', '成都市锦江区春熙路南段18号时代广场A座1206室'],
  ['520000', '贵阳花果园校区', 0, 0, '09:30-20:30', '贵阳市南明区花果园大街1号国际金融街3号楼'],
]

export const campuses = rows.map(
  ([region, name, comment_score, comment_count, shop_hours, address, distance = ''], i) => ({
    region,
    record: {
      id: i + 1,
      name,
      cover_img: `/assets-server/campus/${i + 1}.png`,
      distance,
      comment_score,
      comment_count,
      shop_hours,
      address,
    } satisfies CampusRecord,
  }),
)
