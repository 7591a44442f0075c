/** `@play.capture="hushOthers"` around films and sounds: the one that begins is the only one to be heard on its page. */
export function hushOthers({ target }: Event) {
  const players = (target as Element).closest('.page')?.querySelectorAll<HTMLMediaElement>('video, audio') ?? []
  for (const player of players) if (player !== target) player.pause()
}
