import { drawing } from './files.ts'
import { circle, glow, gradient, pick, rect, turn } from './svg.ts'

/** The colours of a landscape, from the sky to the foreground. */
export interface Light {
  sky: string
  horizon: string
  sun: string
  far: string
  middle: string
  near: string
  /** For walls, snow and water. */
  bright: string
}

export const lights = [
  ['#0e6f72', '#45b39c', '#ffe6ae', '#3a9f90', '#1b7d78', '#0a5558', '#d9f3e6'],
  ['#e0552f', '#f9a45c', '#fff0c4', '#ee8149', '#c9502c', '#8f2f1d', '#ffe3c2'],
  ['#2456b8', '#6ea6ee', '#fff3cf', '#4f88da', '#2a62bd', '#163f88', '#e4effe'],
  ['#54409f', '#b184d4', '#ffe1c4', '#8a68bf', '#5e459f', '#3a2a73', '#f0e3ff'],
  ['#2c7a3f', '#93c56a', '#fff6c9', '#68a857', '#367f42', '#1b5630', '#eef8d6'],
  ['#b8343f', '#ee8a6a', '#ffe9bf', '#d8635a', '#a8303c', '#701c2b', '#ffe2d2'],
  ['#a56a1c', '#edbd5f', '#fff5d2', '#d29a43', '#a86f22', '#6e4413', '#fff0cc'],
  ['#1f3d63', '#5c8fa8', '#ffeccb', '#44748f', '#27506f', '#142f4b', '#dcebf2'],
].map(([sky, horizon, sun, far, middle, near, bright]): Light => ({ sky, horizon, sun, far, middle, near, bright }))

/** The horizontal position of the sun in each scene, where no mountain covers it. */
const suns = [650, 130, 150, 130, 620, 650, 150]

/** A landscape of 800 × 450 without the sky. It is low in the middle, to leave room for titles. */
export const scenery = (n: number, light: Light) => drawing(`parts/scenery/${turn(n, suns.length)}`, light)

export const landscape = (n: number, light: Light) =>
  gradient(`sky${n}`, [light.sky, light.horizon]) +
  rect(0, 0, 800, 450, `url(#sky${n})`) +
  glow(400, 300, 330, light.bright, 0.22) +
  circle(pick(suns, n), 104, 40, light.sun, 'opacity=".9"') +
  scenery(n, light)
