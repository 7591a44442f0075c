import { day } from '../rules/dates.ts'
import { setOf } from '../rules/library.ts'
import { library } from './library.ts'
import { seedPractice } from './practices.ts'

/** By exam: how many classmates have taken it, and the id of the first classmate's practice. */
const rows: [exam: number, candidates: number, firstId: number][] = [
  [1001, 12, 7501],
  [1002, 10, 7521],
  [1003, 7, 7541],
  [1004, 3, 7561],
  [1005, 4, 7581],
  [1006, 2, 7601],
  [1007, 6, 7621],
  [1008, 5, 7641],
  [1009, 6, 7661],
  [1010, 1, 7681],
  [1012, 12, 7701],
  [1014, 2, 7721],
]

const pad = (number: number) => String(number).padStart(2, '0')

/** The exams of the classmate with this index, and the records of earlier classmates that this one likes. */
export function examsAt(place: number) {
  const sat = rows.filter(([, candidates]) => place < candidates)
  return {
    practices: sat.map(([exam, , firstId], order) => {
      const set = setOf(library, 'professional', exam)
      const marks = set.questions.map((_, question) => ((question + place + order) % (3 + (place % 4)) ? 'r' : 'w'))
      const time = `${pad(8 + ((place * 5 + order) % 14))}:${pad((place * 17 + order * 7) % 60)}:${pad((place * 23) % 60)}`
      return seedPractice(firstId + place, set, marks.join(''), day(-place - 1), { time, pace: 31 + place * 4 })
    }),
    likedExams: sat.flatMap(([, , firstId]) => Array.from({ length: place }, (_, before) => firstId + before)),
  }
}
