package android.net

abstract class Uri {
  abstract val path: String?

  companion object {
    fun parse(address: String): Uri = TODO()
  }
}
