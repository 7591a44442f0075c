import { createApp, type Component } from 'vue'

/** Shows a screen of the phone over the whole app until it is closed. */
export function showOverApp(screen: Component, props: object) {
  const place = document.body.appendChild(document.createElement('div'))
  const app = createApp(screen, {
    ...props,
    onClosed() {
      app.unmount()
      place.remove()
    },
  })
  app.mount(place)
}
