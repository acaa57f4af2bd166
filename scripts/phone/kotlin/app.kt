package android.app

open class Activity {
  fun setRecentsScreenshotEnabled(enabled: Boolean): Unit = TODO()
}
