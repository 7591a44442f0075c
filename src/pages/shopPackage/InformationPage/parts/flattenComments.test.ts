import { expect, it } from 'vitest'
import type { ArticleComment } from '@/common/api/article'
import { flattenComments } from './flattenComments'

const said = (content: string, ...replies: ArticleComment[]) => ({ content, replies }) as ArticleComment

it.each([
  ['', []],
  ['AB', [said('A'), said('B')]],
  ['ABDC', [said('A', said('B', said('D')), said('C'))]],
  ['ABCDE', [said('A', said('B', said('C', said('D')))), said('E')]],
  ['AB', [{ content: 'A' }, { content: 'B', replies: null }] as ArticleComment[]],
])('lists %j', (order, comments) => {
  expect(flattenComments(comments)).toEqual([...order].map((content) => ({ content })))
})
