/*
 * Turns compact rows into the school's teacher records. Ids count up from 101 in the order of the
 * rows, and the card limits in `schoolCards.ts` refer to them, so new teachers belong at the end.
 * The level is looked up by its number, and teachers of one level share the same level object.
 */
import type { SchoolTeacher } from '../state/school.ts'

/** In the order of their ids, from 1. There are pictures of stars for four levels only, so level 5 shows that of level 4. */
const levels = [
  { level: 1, level_color: '#5B7799', name: '新锐讲师' },
  { level: 2, level_color: '#2F7DE1', name: '骨干讲师' },
  { level: 3, level_color: '#D9820F', name: '高级讲师' },
  { level: 4, level_color: '#D94A3D', name: '资深讲师' },
  { level: 5, level_color: '#A8452F', name: '首席讲师' },
]

/**
 * All four are plain numbers, so the compiler doesn't notice if two are swapped. `picture` names
 * the image files and is unrelated to the teacher's id.
 */
type Figures = [level: number, picture: number, classes: number, goodRate: number]
/**
 * `tags` is split at each space, so a tag can't contain one, and a double space would create an
 * empty tag.
 */
type Row = [nickname: string, figures: Figures, tags: string, brief: string]

/**
 * The third row is teacher 103 and the twelfth is 112.
 */
const rows: Row[] = [
  [
    '和志远',
    [5, 10408, 1286, 99],
    '高级导游 带团二十二年 现场考试考官 纳西族 石林讲解',
    '纳西族，高级导游，带团二十二年，做过八年现场考试考官。他不教人背稿子，先问你站在景点前最想说哪一句，再陪你把这一句讲成五分钟。',
  ],
  [
    '沈静秋',
    [4, 10405, 964, 98],
    '普通话测试员 发声训练 嗓音保护',
    '省级普通话测试员，教过播音也带过团。平翘舌、前后鼻音、一上午就哑的嗓子，她听三句话就知道该从哪里练起。',
  ],
  [
    '段文博',
    [4, 10406, 872, 97],
    '应变问答 前地接社经理 白族',
    '在地接社管了十年投诉和突发情况，现在把那些夜里打来的电话讲成课。丢证件、误航班、客人吵架，他都让你在教室里先经历一遍。',
  ],
  [
    '杨若溪',
    [3, 10404, 540, 98],
    '民族民俗 白族扎染传习人',
    '在大理喜洲长大，会唱大本曲，也会扎染。云南二十五个世居少数民族的节日和礼俗，她用一件件东西讲，听过就不会混。',
  ],
  [
    '林安然',
    [3, 10407, 486, 96],
    '英语导游 外语口试 入境团',
    '英语导游，接待过三十多个国家的客人。她的课上不许说中文，说错了没关系，卡住了她会递给你下一个词。',
  ],
  [
    '马行川',
    [3, 10403, 431, 97],
    '自然地理 徒步领队',
    '地质专业出身，带了九年徒步线路。石林怎么来的，雪线为什么在那里，他在白板上画三笔，你就能讲给游客听。',
  ],
  [
    '刀雨娜',
    [2, 10401, 305, 98],
    '傣族 西双版纳线路',
    '傣族，从景洪来。泼水节、贝叶经、竹楼里的规矩，都是她从小过的日子。',
  ],
  [
    '赵明礼',
    [2, 10402, 268, 95],
    '带团礼仪 酒店管理',
    '做过星级酒店的礼宾主管。从接机牌举多高，到送别时说哪一句，他让你一样一样做到自然。',
  ],
  [
    '苏晴川',
    [2, 10412, 352, 97],
    '政策法规 真题讲评',
    '旅游院校讲师，研究导游考试真题六年。法条到了她嘴里，都变成团里真会发生的事。',
  ],
  [
    '周逸飞',
    [1, 10411, 96, 99],
    '去年面试第三名 陪练',
    '去年全省现场考试第三名，刚从你坐的那个位置上站起来。最清楚第一次开口有多难。',
  ],
  [
    '木青山',
    [0, 10416, 58, 100],
    '特邀 古城老导游',
    '丽江古城的老导游，退休以后还爱讲。每个月来上几次课，一条四方街能讲一整个下午。',
  ],
  [
    '唐予安',
    [4, 10413, 703, 98],
    '四川导游词 都江堰 峨眉山',
    '在都江堰讲了十五年李冰父子，编过两本四川导游词。她说好的讲解是请客人自己看见，而不是替他看见。',
  ],
  [
    '罗晓岚',
    [2, 10415, 214, 96],
    '九寨沟 应变问答',
    '带九寨沟专线出身，最长的一次堵车堵了十一个小时，全车没有一个人投诉。',
  ],
]

/**
 * Level 5 reads `levels[4]`. The eleventh teacher, 111, has level 0, which reads `levels[-1]`;
 * that is undefined and becomes null, so this teacher has no level.
 */
export const schoolTeachers = rows.map(
  ([nickname, [level_id, picture, class_time_count, gc_rate], tags, brief], i): SchoolTeacher => ({
    id: 101 + i,
    avatar: `/assets-server/avatar/${picture}.png`,
    head_imgs: [1, 2, 3].map((view) => `/assets-server/portrait/${picture}-${view}.png`),
    nickname,
    level_id,
    level: levels[level_id - 1] ?? null,
    brief,
    tags: tags.split(' '),
    class_time_count,
    gc_rate,
  }),
)
