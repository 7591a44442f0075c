/*
 * Lists the regions and the campuses in them. A row has fixed places for what each campus needs,
 * and `more` for the rest; the mapping adds the id, pictures and empty defaults, so that a campus
 * has these fields even if its row leaves them out. Campuses refer to a region by its `code`, not
 * by its `id`.
 */
import type { Region } from '../../src/common/api/scheduleIndex'
import type { Campus } from '../state/school.ts'

/** The last one has no campus yet. */
export const regions: Region[] = [
  { id: 1, code: '530000', name: '云南省' },
  { id: 2, code: '510000', name: '四川省' },
  { id: 3, code: '520000', name: '贵州省' },
  { id: 4, code: '450000', name: '广西壮族自治区' },
]

/**
 * Whatever `more` contains wins over the defaults and the derived fields, even over `id`.
 * Coordinates may be numbers or strings; the rows have both.
 */
type Row = [region: string, name: string, hours: string, address: string, more: Partial<Campus>]

/**
 * The order decides the ids and the pictures. Put new campuses at the end, or the ones after them
 * get different ids.
 */
const rows: Row[] = [
  [
    '530000',
    '昆明翠湖校区',
    '07:00-22:00',
    '昆明市五华区翠湖南路64号文林大厦3楼',
    {
      distance: '1.2',
      latitude: 25.0453,
      longitude: 102.7041,
      held: 3826,
      tel: '0871-65310064',
      introduce:
        '<p>我们的第一个校区，开在翠湖边。六间教室、两间按现场考试布置的模拟考场，从早上七点半的开嗓课，一直亮灯到晚上十点。</p>' +
        '<p>课间下楼就是翠湖。天气好的时候，老师会把讲解课搬到湖边，让你对着真的游客开口。</p>' +
        '<p><b>怎么来</b>：地铁5号线华山西路站步行8分钟，公交文林街口下车即到。</p>',
    },
  ],
  [
    '530000',
    '昆明呈贡大学城校区',
    '09:00-21:00',
    '昆明市呈贡区聚贤街768号雨花毓秀商业街2栋',
    {
      distance: '18.6',
      latitude: '24.8317',
      longitude: '102.8527',
      held: 1540,
      tel: '0871-65930768',
      introduce:
        '<p>走出校门，过一条街就到。课排在下午没课的时候和傍晚以后，期末两周停课，让你安心考试。</p>' +
        '<p>这里的同学多数是第一次考导游证，笔试和面试一起准备，常有人上完课还留下来互相抽背。</p>' +
        '<p><b>怎么来</b>：地铁1号线大学城南站步行10分钟，门口可以停电动车。</p>',
    },
  ],
  [
    '530000',
    '大理古城校区',
    '09:00-20:30',
    '大理市古城人民路中段127号',
    {
      distance: '327',
      latitude: 25.6934,
      longitude: 100.1639,
      held: 612,
      tel: '0872-2670127',
      introduce:
        '<p>白族老院子改的小校区，一间教室、一个天井。老师都在大理带团，上午上课，下午去洱海边接团。</p>' +
        '<p>每期最多十人，讲解课直接走进古城：从南门讲到五华楼，走完一趟，一篇导游词就有了样子。</p>',
    },
  ],
  [
    '530000',
    '丽江校区',
    '09:00-20:00',
    '丽江市古城区福慧路229号',
    {
      latitude: 26.8768,
      longitude: 100.2287,
      held: 288,
      tel: '0888-5120229',
      introduce: '<p>为在丽江工作的准导游开的校区。旺季白天都在景区，课就排在早上和晚上，请假也好商量。</p>',
    },
  ],
  [
    '510000',
    '成都春熙路校区',
    '09:00-22:00',
    '成都市锦江区春熙路南段18号时代广场A座1206室',
    {
      latitude: 30.6553,
      longitude: 104.0787,
      held: 2174,
      tel: '028-86651206',
      introduce:
        '<p>四川考生的大本营。讲解内容按四川大纲准备：都江堰、青城山、峨眉山、九寨沟，每一处都有带过团的老师。</p>' +
        '<p><b>怎么来</b>：地铁2、3号线春熙路站E口，上楼就是。</p>',
    },
  ],
  [
    '520000',
    '贵阳花果园校区',
    '09:30-20:30',
    '贵阳市南明区花果园大街1号国际金融街3号楼',
    { introduce: '<p>新校区正在筹备，课表很快就来。</p>' },
  ],
]

/** Each campus offers something different. The last one offers nothing yet and has no position on the map. */
export const campuses = rows.map(([region, name, shop_hours, address, more], i): Campus => {
  const id = i + 1
  // The three covers take turns, so campus 4 has the cover of campus 1. Banners overlap: campus 2
  // has the pictures 2, 3 and 4. Without `held` there are none. `more` has to come last, because
  // the empty defaults would overwrite it otherwise.
  return {
    id,
    region,
    name,
    shop_hours,
    address,
    cover_img: `/assets-server/campus/${(i % 3) + 1}.png`,
    banners: more.held ? [id, id + 1, id + 2].map((n) => `/assets-server/banner/school-${n}.png`) : [],
    distance: '',
    latitude: '',
    longitude: '',
    held: 0,
    tel: '',
    introduce: '',
    ...more,
  }
})
