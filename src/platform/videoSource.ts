import { withTimeout } from './http'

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

/**
 * Apple's browsers play streams well themselves. Android's can, too, but they give up as soon as one piece is lost. iPhones have no
 * `MediaSource`. Safari on iPads and Macs has it, and is known by its AirPlay.
 */
const playsStreamsWell = !('MediaSource' in window) || 'WebKitPlaybackTargetAvailabilityEvent' in window

/** Whether the video is a playlist of small pieces. */
const isStream = (address: string) => /\.m3u8(?=$|[?#])/i.test(address)

export function attachSource(player: HTMLVideoElement, address: string, start: Start): VideoSource {
  if (isStream(address) && !playsStreamsWell) return attachStream(player, address, start)
  return {
    // If an iPhone is sent elsewhere too early, the stream begins at the start, or never.
    movableFrom: isStream(address) ? 'canplay' : 'loadedmetadata',
    release: attachAddress(player, address),
  }
}

/** Returns the function that removes the video again. */
function attachAddress(player: HTMLVideoElement, address: string) {
  player.src = address
  return () => {
    player.removeAttribute('src')
    player.load()
  }
}

function attachStream(player: HTMLVideoElement, address: string, { at, onFail }: Start): VideoSource {
  let release = () => {}
  let isWanted = true
  // On Android, the user's tap allows sound for five seconds. The script below may take longer, so use the permission now.
  player.load()

  async function attach() {
    const { default: Hls } = await withTimeout(import('hls.js'))
    if (!isWanted) return
    if (!Hls.isSupported()) return onFail()
    // `hls.js` then loads at most 60 seconds ahead. By default, it loads up to ten minutes, and uses up the user's data plan.
    const stream = new Hls({ startPosition: at, maxMaxBufferLength: 60 })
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
    // Many browsers never load a script again after a failure. Most of them can play the stream themselves, though.
    ready: attach().catch((error) => {
      console.error(error)
      if (isWanted) release = attachAddress(player, address)
    }),
    release() {
      isWanted = false
      release()
    },
  }
}
