// `npm run phones` creates the projects `android/` and `ios/`, or copies a new build into them. Then it adds the settings that the
// app needs, and leaves alone what the tenant has changed. DEPLOYMENT.md says what is left to do.
import { spawnSync } from 'node:child_process'
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { installPackages } from './packages.mjs'

installPackages()
if (!existsSync('dist/index.html')) {
  console.error('There is no build yet. Run `npm run build` first')
  process.exit(1)
}
// Only tenants with a packaged app need these. The app's plugins don't fit a newer version than 8.
const tool = ['@capacitor/cli', '@capacitor/android', '@capacitor/ios']
if (!tool.every((name) => existsSync(`node_modules/${name}`))) {
  run('npm', 'install', '--save-dev', '--no-audit', '--no-fund', ...tool.map((name) => `${name}@8`))
}
for (const system of ['android', 'ios']) run('npx', 'cap', existsSync(system) ? 'sync' : 'add', system)

const [, version] = readFileSync('src/settings.ts', 'utf8').match(/version: '(.+)'/)
/** The stores want a higher code with each release. Version 2.0.1 has the code 201, unless the project's code is already higher. */
const raiseCode = (_, label, code) => label + Math.max(Number(code) + 1, parseInt(version.replaceAll('.', '')))

const gradle = 'android/app/build.gradle'
// The new name comes last: it tells the next run that the code has been raised.
edit(gradle, `versionName "${version}"`, /(versionCode )(\d+)/, raiseCode)
edit(gradle, `versionName "${version}"`, /versionName ".*"/, `versionName "${version}"`)

edit('android/variables.gradle', /minSdkVersion = (2[6-9]|[3-9]\d)/, 'minSdkVersion = 24', 'minSdkVersion = 26')

for (const name of ['CAMERA', 'ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION']) {
  const permission = `<uses-permission android:name="android.permission.${name}" />`
  edit('android/app/src/main/AndroidManifest.xml', `permission.${name}"`, '</manifest>', `    ${permission}\n$&`)
}

// The app is always light.
const styles = 'android/app/src/main/res/values/styles.xml'
const light = 'Theme.AppCompat.Light.NoActionBar'
edit(styles, /Light\.NoActionBar/, 'Theme.AppCompat.DayNight.NoActionBar', light)
// In dark mode, Xiaomi's phones invert the colours of light apps that don't forbid it.
const neverDarken = '<item name="android:forceDarkAllowed">false</item>'
edit(styles, neverDarken, /.*Light\.NoActionBar">/, `$&\n        ${neverDarken}`)

const java = 'android/app/src/main/java'
const javaFiles = existsSync(java) ? readdirSync(java, { recursive: true }) : []
const activity = javaFiles.find((file) => file.endsWith('MainActivity.java')) ?? 'MainActivity.java'
edit(
  `${java}/${activity}`,
  'setOnApplyWindowInsetsListener',
  /import com.getcapacitor.BridgeActivity;\s+public class MainActivity extends BridgeActivity {}/,
  `import android.graphics.Color;
import android.os.Build;
import android.os.Bundle;
import androidx.core.view.ViewCompat;
import com.getcapacitor.BridgeActivity;

public class MainActivity extends BridgeActivity {
    @Override
    protected void onCreate(Bundle savedInstanceState) {
        super.onCreate(savedInstanceState);
        if (Build.VERSION.SDK_INT == Build.VERSION_CODES.Q) {
            // Android 10 makes room for the keyboard. This listener does so again, and the page would disappear.
            ViewCompat.setOnApplyWindowInsetsListener(getWindow().getDecorView(), null);
            // Without the listener, the bars have colours of their own, on which their dark icons can't be seen.
            getWindow().setStatusBarColor(Color.WHITE);
            getWindow().setNavigationBarColor(Color.WHITE);
        }
    }
}`,
)

// This edit stands alone, so that it also changes projects that have the lines above already. A phone without a web view has no bridge.
edit(
  `${java}/${activity}`,
  'setTextZoom',
  'super.onCreate(savedInstanceState);',
  `$&
        // As in browsers and on the iPhone, the phone's font size has no effect. In older web views, it would also widen all pages.
        if (getBridge() != null) getBridge().getWebView().getSettings().setTextZoom(100);`,
)

const plist = 'ios/App/App/Info.plist'
// The phone's own dialogs in the app have this language.
edit(plist, /DevelopmentRegion<\/key>\s*<string>(?!en<)/, '<string>en</string>', '<string>zh_CN</string>')
const entries = {
  // iOS ends the app when it asks for one of these without a reason.
  NSCameraUsageDescription: '<string>用于拍摄头像、作业和扫描二维码</string>',
  NSMicrophoneUsageDescription: '<string>用于拍摄作业视频</string>',
  NSPhotoLibraryUsageDescription: '<string>用于上传头像、作业和评价图片</string>',
  NSPhotoLibraryAddUsageDescription: '<string>用于保存图片</string>',
  NSLocationWhenInUseUsageDescription: '<string>用于查找附近的校区</string>',
  NSLocationAlwaysAndWhenInUseUsageDescription: '<string>用于查找附近的校区</string>',
  // Audio lessons continue while the phone is locked.
  UIBackgroundModes: '<array><string>audio</string></array>',
  UIUserInterfaceStyle: '<string>Light</string>',
}
for (const [key, value] of Object.entries(entries)) {
  edit(plist, `<key>${key}</key>`, '</dict>\n</plist>', `\t<key>${key}</key>\n\t${value}\n$&`)
}

const xcode = 'ios/App/App.xcodeproj/project.pbxproj'
edit(xcode, `MARKETING_VERSION = ${version};`, /(CURRENT_PROJECT_VERSION = )(\d+)/g, raiseCode)
edit(xcode, `MARKETING_VERSION = ${version};`, /MARKETING_VERSION = .*;/g, `MARKETING_VERSION = ${version};`)

// The App Store wants to know why the app reads the dates of files: `@capacitor/filesystem` does so, for files of the app.
// The project names each of its files in four lines. The new file gets the same lines as `config.xml`, with other ids.
const privacy = 'PrivacyInfo.xcprivacy'
const isNew = edit(
  xcode,
  privacy,
  /.* config\.xml .*\n/g,
  (line) => line + line.replaceAll('config.xml', privacy).replaceAll('2FAD97', '2FAD98'),
)
if (isNew) {
  writeFileSync(
    `ios/App/App/${privacy}`,
    `<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0">
<dict>
	<key>NSPrivacyAccessedAPITypes</key>
	<array>
		<dict>
			<key>NSPrivacyAccessedAPIType</key>
			<string>NSPrivacyAccessedAPICategoryFileTimestamp</string>
			<key>NSPrivacyAccessedAPITypeReasons</key>
			<array><string>C617.1</string></array>
		</dict>
	</array>
</dict>
</plist>
`,
  )
}

/** Replaces `old` in the file, unless the file already has `wanted`. Returns whether it has changed the file. */
function edit(file, wanted, old, replacement) {
  const text = existsSync(file) ? readFileSync(file, 'utf8') : ''
  if (text.match(wanted)) return false
  const changed = text.replace(old, replacement)
  if (changed !== text) writeFileSync(file, changed)
  else {
    const setting = typeof wanted === 'string' ? wanted : replacement
    console.warn(`Add ${setting} to ${file} by hand, as in scripts/phones.mjs. The script didn't find its place.`)
  }
  return changed !== text
}

function run(program, ...options) {
  const { status } = spawnSync(program, options, { stdio: 'inherit', shell: process.platform === 'win32' })
  if (status !== 0) process.exit(status ?? 1)
}
