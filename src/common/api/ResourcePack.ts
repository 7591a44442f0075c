import { family, type Untyped } from './endpoint'

export interface ResourcePackPaths {
  '/ResourcePack/detail': Untyped
  '/ResourcePack/source': Untyped
  '/ResourcePack/sourceDetail': Untyped
  '/pack/studyProgress': Untyped
}

const endpoint = family<ResourcePackPaths>()

export const apiResourcePackDetail = endpoint('/ResourcePack/detail', { login: false })
export const apiResourcePackSource = endpoint('/ResourcePack/source', { login: false })
export const apiResourcePackSourceDetail = endpoint('/ResourcePack/sourceDetail', { login: false })
export const apiPackStudyProgress = endpoint('/pack/studyProgress', { mask: false })
