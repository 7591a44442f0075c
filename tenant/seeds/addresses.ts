/*
 * Converts the area tree of Vant's data package into the app's region nodes once, when the module
 * loads, and holds sample addresses whose `region` joins the names of province, city and district
 * with hyphens.
 */
import { useCascaderAreaData } from '@vant/area-data'
import type { Destination, RegionNode } from '../../src/common/api/address'

type Area = ReturnType<typeof useCascaderAreaData>[number]

/**
 * Calls itself for the children, so the tree keeps its depth. An area without children gets an
 * undefined `sub`.
 */
const nodeOf = ({ text, value, children }: Area): RegionNode => ({
  name: text,
  code: value,
  sub: children?.map(nodeOf),
})

/** All provinces with their cities and districts. */
export const regions = useCascaderAreaData().map(nodeOf)

/** The demo user's addresses. The first one is the default address. */
export const addresses: (Destination & { id: number })[] = [
  {
    id: 6001,
    name: '李晓雯',
    phone: '13800000001',
    region: '云南省-昆明市-五华区',
    address: '学府路28号3栋602室',
  },
  {
    id: 6002,
    name: '李建国',
    phone: '13900000008',
    region: '云南省-大理白族自治州-大理市',
    address: '古城复兴路116号',
  },
  {
    id: 6003,
    name: '欧阳慕容晓雯（云岭旅游学院导游教研室转交）',
    phone: '13800000001',
    region: '云南省-西双版纳傣族自治州-景洪市',
    address:
      '勐罕镇曼听路与告庄西双景大金塔环路交叉口向北二百米，澜沧江畔傣乡民俗文化产业园二期B区17栋附楼3单元1204室（请放快递柜，勿投物业）',
  },
]
