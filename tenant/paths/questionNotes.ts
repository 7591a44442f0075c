/*
 * Keeps the user's collected questions, notes, likes and corrections, which all live in `has` on
 * the user. New rows go in front, so the stored lists run from latest to oldest. Notes are stored
 * with their author, so a list for one question first gathers the notes of all users through
 * `notesFor`, which copies them and leaves the stored ones unchanged.
 */
import type { QuestionPaths } from '../../src/common/api/question'
import { publicProfileOf } from '../rules/accounts.ts'
import { day, now } from '../rules/dates.ts'
import { questionOf } from '../rules/library.ts'
import { holds, practiceOf, practicesOf } from '../rules/practices.ts'
import { isSame, pageOf, Refused, rowOf, toggled } from '../rules/rows.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import type { Handlers } from './handlers.ts'

/** The public notes of all users and the reader's own ones, latest first. */
const notesFor = (reader: User, { users }: World) =>
  users
    .flatMap((author) => author.has.notes.map((note) => ({ ...note, author })))
    .filter(({ isPublic, author }) => isPublic || author === reader)
    .sort((a, b) => b.create_time.localeCompare(a.create_time))

/** The paths of the question family for collected questions, notes and corrections. */
export const questionNotes: Handlers<QuestionPaths> = {
  '/question/addCollect': ({ question_id, practice_id }, { me, world }) => {
    const { has } = me()
    const { id, bank, chapter } = questionOf(world.library, question_id)
    // Collecting works as a switch. This list is the collection without the question; if it is
    // shorter than before, the question was collected, and saving the list removes it.
    const others = has.collectedQuestions.filter((row) => row.question_id !== id)
    // Equal lengths mean that nothing was filtered out, so the question is new and gets a row.
    // Outside a practice the row refers to the question's own chapter.
    if (others.length === has.collectedQuestions.length) {
      const practice = Number(practice_id) ? practiceOf(me(), practice_id) : undefined
      others.unshift({
        question_id: id,
        product_id: bank,
        target_id: practice?.target ?? chapter,
        practice_id: practice?.id ?? 0,
        practice_type: practice?.kind ?? 'chapter',
        create_time: now(),
      })
    }
    // Both cases end here, because the changes above went into the filtered copy and not into the
    // stored list.
    has.collectedQuestions = others
  },
  '/question/preventForget': ({ question_id }, { me, world }) => {
    const { has } = me()
    const { id } = questionOf(world.library, question_id)
    const others = has.antiForgetting.filter((row) => row.question_id !== id)
    // The same switch as for collecting: a shorter list means that the question was in it and is
    // now taken out.
    has.antiForgetting =
      others.length < has.antiForgetting.length ? others : [{ question_id: id, added: day() }, ...others]
  },

  '/question/note': ({ question_id, ...page }, { me, world }) => {
    const notes = notesFor(me(), world).filter((note) => isSame(note.question_id, question_id))
    // Likes are counted over all users, but only for the notes on the requested page, since the
    // paging comes first.
    return pageOf(notes, page).map(({ id, question_id, content, create_time, isPublic, author }) => ({
      id,
      question_id,
      content,
      create_time,
      is_public: Number(isPublic),
      self: Number(author === me()),
      is_like: Number(me().has.likedNotes.includes(id)),
      like: world.users.filter(({ has }) => has.likedNotes.includes(id)).length,
      user: publicProfileOf(author),
    }))
  },
  '/question/addNote': ({ question_id, note_id, content, is_public }, { me, world }) => {
    const { notes } = me().has
    // Content of spaces only is refused, for new and for edited notes, before anything changes.
    if (!content.trim()) throw new Refused('请输入笔记内容')
    const written = { content, isPublic: isSame(is_public, 1) }
    // An id other than 0 means an edit. The note is looked up among the user's own, so nobody can
    // change another user's note, and the id and creation time stay. `void` keeps the note out of
    // the answer.
    if (Number(note_id)) return void Object.assign(rowOf(notes, note_id), written)

    const question = questionOf(world.library, question_id)
    // `notes` is the stored array itself, so adding to it saves the note. It refers to the first
    // of the user's practices that holds the question, or to 0 if there is none.
    notes.unshift({
      ...written,
      id: world.newId(),
      question_id: question.id,
      product_id: question.bank,
      practice_id: practicesOf(me()).find((practice) => holds(practice, question))?.id ?? 0,
      create_time: now(),
    })
  },
  '/question/noteLike': ({ note_id }, { me, world }) => {
    const { has } = me()
    // The lookup covers only notes that the user can read, so another user's private note can't be
    // liked by its id.
    has.likedNotes = toggled(has.likedNotes, rowOf(notesFor(me(), world), note_id).id)
  },

  '/question/correction': ({ question_id, type, content }, { me, world }) => {
    const { corrections } = me().has
    const { id } = questionOf(world.library, question_id)
    // Checked before the row is added, so a refused correction leaves no trace.
    if (!type || !content) throw new Refused('请选择问题类型并填写问题描述')
    corrections.unshift({ question_id: id, type, content, create_time: now(), status: 0, replay: '' })
  },
  '/question/myCorrection': (page, { me }) => pageOf(me().has.corrections, page),
}
