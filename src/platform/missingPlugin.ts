import { CapacitorException, ExceptionCode } from '@capacitor/core'

/** Whether a call has failed because the app contains no plugin with this name, or the plugin has no such method. */
export const isPluginMissing = (error: unknown) =>
  error instanceof CapacitorException && error.code === ExceptionCode.Unimplemented

/** Names a missing plugin in the console. For calls whose failure doesn't tell the user the reason. */
export function reportMissingPlugin(error: unknown) {
  if (isPluginMissing(error)) console.error(error)
}
