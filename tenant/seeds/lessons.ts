import type { LessonFileType } from '../../src/common/api/productDetail'
import type { CourseChapter, Lesson } from '../state/library.ts'
import { outlineOf } from './outlines.ts'
import { products } from './products.ts'

/** The last two characters of a lesson's name decide its file type. */
const endings: Record<string, LessonFileType | undefined> = {
  讲义: 'word',
  要点: 'text',
  带背: 'audio',
  跟读: 'audio',
  直播: 'live_video',
}

/** Recordings of live lessons are streams. */
const isStream = (name: string) => name.endsWith('回放')

const liveCourse = 6

const summary = (name: string) =>
  `<h3>${name}</h3><p>合上书，用十分钟把这一部分过一遍：</p>` +
  '<ol><li>默写本章的框架，写不出的地方就是要回看的课。</li><li>把数字、年代和“之最”抄在一页纸上，容易混淆的并排写。</li>' +
  '<li>做完章节练习，把错题加入抗遗忘训练。</li></ol><blockquote>隔一天、隔三天、隔一周各复习一次，比连看三遍记得牢。</blockquote>'

function materialOf(id: number, name: string, file_type: LessonFileType) {
  const nothing = { file_type, seconds: 0, url: '', content: '' }
  if (file_type === 'text') return { ...nothing, content: summary(name) }
  if (file_type === 'word') return { ...nothing, url: `/assets-server/document/handout-${id}.pdf` }
  if (file_type === 'audio') return { ...nothing, seconds: 180, url: `/assets-server/lesson/${id}.mp3` }
  if (isStream(name)) return { ...nothing, seconds: 60, url: `/assets-server/stream/${id}/lesson.m3u8` }
  return { ...nothing, seconds: 180, url: `/assets-server/lesson/${id}.mp4` }
}

/** A chapter's id is the product's id followed by two digits, from 51 on. A lesson's id has three digits there. */
function syllabusOf(product: number, usual: LessonFileType) {
  const chapters: CourseChapter[] = []
  const lessons: Lesson[] = []
  for (const { name, lessons: names } of outlineOf(product)) {
    const chapter = name ? product * 100 + 51 + chapters.length : 0
    if (name) chapters.push({ id: chapter, product, name })
    for (const name of names) {
      const id = product * 1000 + lessons.length + 1
      // The first lesson of the product, and the first lesson of its first chapter.
      const isTrial = chapters.length <= 1 && !lessons.some((earlier) => earlier.chapter === chapter)
      lessons.push({ id, product, chapter, name, isTrial, ...materialOf(id, name, endings[name.slice(-2)] ?? usual) })
    }
  }
  return { chapters, lessons }
}

const syllabi = products.map(({ id, product_type }) =>
  syllabusOf(id, product_type === liveCourse ? 'live_video' : 'video'),
)

export const courseChapters = syllabi.flatMap(({ chapters }) => chapters)
export const lessons = syllabi.flatMap(({ lessons }) => lessons)

/** By lesson: the picture that the server returns when the user first reports progress. */
export const pictureFor: Record<number, string | undefined> = { 308003: '/assets-server/daysign/1.png' }
