/// <reference types="vite/client" />

interface ImportMetaEnv {
  readonly VITE_TENANT_ID: string
  readonly VITE_API_BASE: string
  readonly VITE_ASSET_SERVER: string
  readonly VITE_PICTURE_SERVER: string
  readonly VITE_FOOTER_PICTURE: string
  readonly VITE_DEFAULT_AVATAR: string
  readonly VITE_BUCKET_ADDRESS: string
  readonly VITE_UPLOAD_BUCKET: string
  readonly VITE_UPLOAD_ACCESS_ID: string
  readonly VITE_UPLOAD_SECRET_KEY: string
  readonly VITE_PLAYBACK_PAGE: string
  readonly VITE_PLAYER_PAGE: string
  readonly VITE_LIVE_ROOM_PAGE: string
  readonly VITE_COUPON_POSTER: string
  readonly VITE_PARCEL_SERVICE: string
  readonly VITE_PLATFORM_WEB: string
  readonly VITE_MAP_TILES?: string
}
