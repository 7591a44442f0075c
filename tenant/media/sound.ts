const rate = 16_000
const secondsATone = 1.2

/** The five tones of the Chinese scale from middle C upwards, in hertz. */
const fiveTones = [261.63, 293.66, 329.63, 392, 440]

/** Sounds like a plucked string: two overtones, a quick start and a slow fade. */
function pluck(hertz: number, time: number) {
  const wave = (overtone: number) => Math.sin(2 * Math.PI * hertz * overtone * time) / overtone ** 2
  return (wave(1) + wave(2) + wave(3)) * Math.min(time * 200, 1) * Math.exp(-4 * time) * 0.5
}

/** Creates a mono WAV file with 16 bits. `tones` are indexes in `fiveTones`; any other number is a rest. */
export function play(tones: number[]) {
  const samplesATone = rate * secondsATone
  const size = tones.length * samplesATone * 2
  const file = Buffer.alloc(44 + size)
  file.write('RIFF....WAVEfmt ')
  file.write('data', 36)
  for (const [at, value] of [
    [4, 36 + size],
    [16, 16],
    [24, rate],
    [28, rate * 2],
    [40, size],
  ])
    file.writeUInt32LE(value, at)
  for (const [at, value] of [
    [20, 1],
    [22, 1],
    [32, 2],
    [34, 16],
  ])
    file.writeUInt16LE(value, at)
  for (let sample = 0; sample < size / 2; sample++) {
    const hertz = fiveTones[tones[Math.floor(sample / samplesATone)]] ?? 0
    const level = pluck(hertz, (sample % samplesATone) / rate)
    file.writeInt16LE(Math.round(level * 32_767), 44 + sample * 2)
  }
  return file
}

/** The only sound of the asset server. */
export const sound = () => play([0, 1, 2, 3, 4])
