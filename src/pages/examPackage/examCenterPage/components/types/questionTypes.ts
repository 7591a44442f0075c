/*
 * Gathers the types from each `*.type.ts` file here into one lookup by code.
 */
import type { QuestionType, TypeOf } from '../../../store/questionType'

const files = import.meta.glob<QuestionType[]>('./*.type.ts', { eager: true, import: 'default' })
const types = new Map(Object.values(files).flatMap((each) => each.map((type) => [type.code, type])))

/**
 * `Number` lets the text "5" find code 5; an unknown code gives undefined.
 */
export const typeOf: TypeOf = ({ type }) => types.get(Number(type))
