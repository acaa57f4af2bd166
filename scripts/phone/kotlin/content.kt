package android.content

abstract class Context {
  abstract val cacheDir: java.io.File
  abstract fun <T> getSystemService(service: Class<T>): T?
}
