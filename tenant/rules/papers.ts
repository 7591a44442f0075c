/*
 * Works out who may use an exam paper, what the app shows about it, and how it is sold. Access
 * starts from the paper ids in `has.papers`: `paperSale` adds an id there, and from then on the
 * access code is 1. The same code decides whether a user may start a paper and is sent to the app
 * as `power`, so the two agree.
 */
import type { PaperInfo, PaperOrder, PaperRecord } from '../../src/common/api/questionBank'
import type { Sale } from '../state/bill.ts'
import type { Library, Paper } from '../state/library.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { passMark } from './judging.ts'
import { accessTo, mayUse } from './library.ts'
import { sum } from './results.ts'

const hasBought = ({ has }: User, { id }: Paper) => has.papers.includes(id)

/** The user's access code for a paper: 1 open, 2 for members, 3 sold separately, 0 sold with its bank. */
function accessToPaper(library: Library, paper: Paper, user: User) {
  // Must come first: a buyer keeps access even to a paper that is for members or has a price.
  if (hasBought(user, paper)) return 1
  if (paper.forMembers) return 2
  return paper.price ? 3 : accessTo(library, paper.product, user)
}

export const mayStart = (library: Library, paper: Paper, user: User) =>
  mayUse(accessToPaper(library, paper, user), user)

export function paperRecordOf(library: Library, paper: Paper, user: User): PaperRecord {
  // Every question in a section is worth the same points: 20 questions of 2 points add 40.
  const total_point = sum(paper.sections.map(({ points, questions }) => points * questions.length))
  return {
    id: paper.id,
    title: paper.name,
    desc: paper.desc ?? '',
    total_count: paper.questions.length,
    total_point,
    pass_point: Math.ceil(total_point * passMark),
    test_time: paper.minutes,
    power: accessToPaper(library, paper, user),
    price_type: paper.price ? 2 : 1,
    price: paper.price ?? '0.00',
  }
}

export const paperInfoOf = (library: Library, paper: Paper, user: User): PaperInfo => ({
  ...paperRecordOf(library, paper, user),
  lib_id: paper.product,
  qtypes: paper.sections.map(({ name, questions }) => ({ typename: name, count: questions.length })),
})

/**
 * Sorts a copy, so the caller's array keeps its order. An unknown `order_by` falls back to the id.
 */
export function sortPapers({ users }: World, papers: Paper[], { order_by = 'id', sort = 'asc' }: Partial<PaperOrder>) {
  const measures: Record<PaperOrder['order_by'], (paper: Paper) => number> = {
    id: ({ id }) => id,
    // Adds the buyers among the current users to the paper's own sales figure.
    sale_number: (paper) => paper.sales + users.filter((user) => hasBought(user, paper)).length,
    create_time: ({ published }) => Date.parse(published),
    price: ({ price }) => Number(price ?? 0),
  }
  const measure = measures[order_by] ?? measures.id
  return [...papers].sort((a, b) => (measure(a) - measure(b)) * (sort === 'desc' ? -1 : 1))
}

export const paperSale = (paper: Paper, buyer: User): Sale => ({
  subject: paper.name,
  price: paper.price ?? 0,
  // Returns nothing if the sale can go ahead.
  obstacle() {
    if (!paper.price) return '该试卷不单独出售'
    if (hasBought(buyer, paper)) return '您已购买该试卷'
  },
  grant: () => buyer.has.papers.push(paper.id),
})
