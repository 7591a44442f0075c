/** Sets a colour of the tenant. Classes such as `bg-main` and `bg-main/10`, and Vant's primary colour, follow it. */
export function setThemeColor(name: 'main' | 'sub', redGreenBlue: number[]) {
  document.documentElement.style.setProperty(`--${name}`, redGreenBlue.join(', '))
}
