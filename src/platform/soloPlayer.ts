/** Put `@play.capture="pauseOthers"` around videos and sounds. When one starts, the others on the page pause. */
export function pauseOthers({ target }: Event) {
  const players = (target as Element).closest('.page')?.querySelectorAll<HTMLMediaElement>('video, audio') ?? []
  for (const player of players) if (player !== target) player.pause()
}

/** Pauses all videos and sounds, for something that covers them. */
export function pauseAll(within: ParentNode = document) {
  for (const player of within.querySelectorAll<HTMLMediaElement>('video, audio')) player.pause()
}
