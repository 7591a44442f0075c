import type { Loose } from '@/common/api/records'
import { apiResourcePackSourceDetail, type PackFile, type PackSource } from '@/common/api/ResourcePack'
import { offerMembership } from '@/common/member/goMemberCentre'
import { userStore } from '@/common/store/user_store'
import { goLogin, goPageWithLogin } from '@/common/utils/goPage'
import { goProduct } from '@/common/utils/goProduct'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { httpToHttps } from '@/common/utils/texts'
import { openDocument } from '@/platform/documents'
import { reportError, unseen } from '@/platform/errors'
import { usePage } from '@/platform/pages'
import { openingOf, type Opening } from './packRows'
import { openSheet } from './questionSheet'
import type { Pack } from './usePack'

/** Returns a function that opens a source of a pack. Pass `playLive` if the page opens live videos in its own way. */
export function useOpening({ id: pack_id, sources }: Pack, playLive?: (video: PackFile) => unknown) {
  const page = usePage()

  async function withFile({ source_id }: PackSource, act: (file: PackFile | null) => unknown) {
    const file = (await apiResourcePackSourceDetail({ pack_id, source_id })) as PackFile | null
    await page.ifOnTop(() => act(file))
  }

  const study = ({ source_id, file_name }: PackSource) =>
    goPageWithLogin({
      url: '/pages/otherPackage/wordCenterPage/wordStudyPage',
      params: { id: source_id, pack_id, name: file_name },
    })

  const openers: Record<Opening, (source: PackSource) => Promise<unknown>> = {
    product: ({ source_id, extra }) => goProduct(source_id, extra.product_type ?? ''),
    async gate({ pay_level_id }) {
      if (await offerMembership(undefined, { level_id: pay_level_id, type: 1 })) sources.outdate()
    },
    sheet: (source) => (userStore().isLogin ? openSheet(pack_id, source) : goLogin()),
    document: (source) => withFile(source, (file) => openDocument(httpToHttps(file?.url ?? ''))).catch(reportError),
    liveVideo: (source) => (playLive ? withFile(source, (file) => file && playLive(file)) : study(source)),
    lesson: study,
  }

  return oneAtATime((type: Loose, source: PackSource) => unseen(openers[openingOf(type, source)](source)))
}
