/** Colours a tenant may choose; `bg-main`, `text-main`, `bg-main/10` and Vant's primary colour follow them. */
export function setThemeColor(name: 'main' | 'sub', redGreenBlue: number[]) {
  document.documentElement.style.setProperty(`--${name}`, redGreenBlue.join(', '))
}
