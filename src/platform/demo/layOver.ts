import { createApp, type Component } from 'vue'

/** Lays a screen of the phone over the whole app, until it has closed. */
export function layOver(screen: Component, props: object) {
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
