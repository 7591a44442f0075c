import type { CSSProperties } from 'vue'

/** Red, green and blue, because a plain button also needs a transparent tint of the colour. */
const palette = {
  primary: 'var(--main)',
  info: '32, 137, 248',
  success: '78, 193, 127',
  warning: '240, 173, 78',
  danger: '221, 82, 77',
  default: '255, 255, 255',
  grey: '153, 153, 153',
}

export interface ButtonLook {
  type?: keyof typeof palette
  plain?: boolean
  /** Replaces the colour of `type`. */
  color?: string
  isBorder?: boolean
}

export function buttonLook({ type = 'default', plain, color, isBorder = true }: ButtonLook): CSSProperties {
  const own = color || `rgb(${palette[type]})`
  const line = type === 'default' ? '#eeeeee' : plain && own
  return {
    color: type === 'default' ? '#000000' : plain ? own : '#ffffff',
    background: !plain ? own : color ? '#ffffff' : `rgba(${palette[type]}, 0.125)`,
    border: isBorder && line ? `1px solid ${line}` : 'none',
  }
}
