const env = import.meta.env

/** What differs from tenant to tenant. The values come from the environment of the build, see DEPLOYMENT.md. */
export const settings = {
  version: '2.0.1',
  tenantId: Number(env.VITE_TENANT_ID),
  apiBase: env.VITE_API_BASE,
  /** The server of the pictures below `frontweb/` and `static/`. Ends with a slash. */
  assetServer: env.VITE_ASSET_SERVER,
  pictureServer: env.VITE_PICTURE_SERVER,
  footerPicture: env.VITE_FOOTER_PICTURE,
  /** Shown for visitors, and for users without a picture. */
  defaultAvatar: env.VITE_DEFAULT_AVATAR,
  bucketAddress: env.VITE_BUCKET_ADDRESS,
  uploadBucket: env.VITE_UPLOAD_BUCKET,
  uploadAccessId: env.VITE_UPLOAD_ACCESS_ID,
  uploadSecretKey: env.VITE_UPLOAD_SECRET_KEY,
  /** Web pages that play the recording of a live lesson, play a video, and show a live room. */
  playbackPage: env.VITE_PLAYBACK_PAGE,
  playerPage: env.VITE_PLAYER_PAGE,
  liveRoomPage: env.VITE_LIVE_ROOM_PAGE,
  /** The background picture of a shared coupon. */
  couponPoster: env.VITE_COUPON_POSTER,
  /** The phone number for questions about parcels with goods that were bought with points. */
  parcelService: env.VITE_PARCEL_SERVICE,
  /** The web server of the platform that the store belongs to. It has the page to download the app. */
  platformWeb: env.VITE_PLATFORM_WEB,
  /** The address of the map tiles, with {z}, {x} and {y}. Without it, a map shows only a pin on a plain background. */
  mapTiles: env.VITE_MAP_TILES,
  /** How many milliseconds a request or a download may take. Uploads get more, depending on their size. */
  networkTimeout: 60_000,
}
