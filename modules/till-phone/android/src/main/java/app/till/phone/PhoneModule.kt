package app.till.phone

import android.os.Build
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** What the till needs of a phone and no library gives. */
class PhoneModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("TillPhone")

    AsyncFunction("replaceFile") { from: String, to: String -> SafeFiles.replace(from, to) }

    // The list of recent applications shows the last picture of the screen, with the shop's figures.
    // Android takes it before the application could cover them.
    OnActivityEntersForeground {
      if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.TIRAMISU) {
        appContext.currentActivity?.setRecentsScreenshotEnabled(false)
      }
    }
  }
}
