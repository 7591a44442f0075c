// The package for phones, see DEPLOYMENT.md.
export default {
  appId: 'com.example.pellora',
  appName: 'Pellora',
  webDir: 'dist',
  plugins: {
    SystemBars: {
      // The app's pages are always light. This keeps the clock and the battery dark, in the phone's dark mode, too.
      style: 'LIGHT',
      // As in `index.html`. Without it, the first page jumps when Android learns this value.
      initialViewportFitValueHint: 'cover',
    },
  },
}
