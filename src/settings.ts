const env = import.meta.env

/** What makes a build one tenant's own. The values come from the build's environment, see README.md. */
export const settings = {
  version: '2.0.1',
  tenantId: Number(env.VITE_TENANT_ID),
  apiBase: env.VITE_API_BASE,
  /** Pictures that pages load by paths under `frontweb/` and `static/`; ends in a slash. */
  assetServer: env.VITE_ASSET_SERVER,
  pictureServer: env.VITE_PICTURE_SERVER,
  footerPicture: env.VITE_FOOTER_PICTURE,
  /** Shown for who isn't signed in or has no picture. */
  defaultAvatar: env.VITE_DEFAULT_AVATAR,
  bucketAddress: env.VITE_BUCKET_ADDRESS,
  uploadBucket: env.VITE_UPLOAD_BUCKET,
  uploadAccessId: env.VITE_UPLOAD_ACCESS_ID,
  uploadSecretKey: env.VITE_UPLOAD_SECRET_KEY,
  /** Pages of the web that play a live lesson's recording and a recorded video, and hold a live room. */
  playbackPage: env.VITE_PLAYBACK_PAGE,
  playerPage: env.VITE_PLAYER_PAGE,
  liveRoomPage: env.VITE_LIVE_ROOM_PAGE,
  /** The picture behind a coupon that somebody has shared. */
  couponPoster: env.VITE_COUPON_POSTER,
  /** Who is called about the parcel of something that was had for points. */
  parcelService: env.VITE_PARCEL_SERVICE,
  /** The web server of the platform that the store belongs to. It has the page from which the app is downloaded. */
  platformWeb: env.VITE_PLATFORM_WEB,
  /** The address of a map's tiles, with {z}, {x} and {y}. Without it a map is a pin on a plain ground. */
  mapTiles: env.VITE_MAP_TILES,
  /** Milliseconds that a request, an upload or a download may take. */
  networkTimeout: 60_000,
}
