interface Start {
  /** In seconds. */
  at: number
  onFail: () => void
}

export interface VideoSource {
  /** Resolves when the player can play the video. If this is undefined, it can do so at once. */
  ready?: Promise<void>
  /** The player's event from which on it can go to another position. */
  movableFrom: 'loadedmetadata' | 'canplay'
  /** Removes the video from the player, and stops the download. */
  release: () => void
}

/** Whether the video is a playlist of small pieces. */
const isStream = (address: string) => /\.m3u8(?=$|[?#])/i.test(address)

export function attachSource(player: HTMLVideoElement, address: string, start: Start): VideoSource {
  // Android's browsers can play streams, too, but they give up as soon as one piece is lost. Only iPhones have no `MediaSource`.
  if (isStream(address) && 'MediaSource' in window) return attachStream(player, address, start)
  player.src = address
  return {
    // An iPhone plays streams itself. If it is sent elsewhere too early, it begins at the start, or never.
    movableFrom: isStream(address) ? 'canplay' : 'loadedmetadata',
    release() {
      player.removeAttribute('src')
      player.load()
    },
  }
}

function attachStream(player: HTMLVideoElement, address: string, { at, onFail }: Start): VideoSource {
  let release = () => {}
  let isWanted = true
  // On Android, the user's tap allows sound for five seconds. The script below may take longer, so use the permission now.
  player.load()

  async function attach() {
    const { default: Hls } = await import('hls.js')
    if (!isWanted) return
    if (!Hls.isSupported()) return onFail()
    const stream = new Hls({ startPosition: at })
    release = () => stream.destroy()
    stream.on(Hls.Events.ERROR, (_, { fatal }) => fatal && onFail())
    // Without this, a start after the end of the video would wait for ever.
    stream.once(Hls.Events.LEVEL_UPDATED, (_, { details }) => {
      if (at >= details.totalduration - 1) stream.startLoad(0)
    })
    stream.loadSource(address)
    stream.attachMedia(player)
  }

  return {
    movableFrom: 'loadedmetadata',
    ready: attach().catch(() => {
      if (isWanted) onFail()
    }),
    release() {
      isWanted = false
      release()
    },
  }
}
