package android.content

abstract class Context {
  abstract fun <T> getSystemService(service: Class<T>): T?
}
