package android.net

abstract class Uri {
  abstract val path: String?

  companion object {
    fun parse(address: String): Uri = TODO()
    fun fromFile(file: java.io.File): Uri = TODO()
  }
}
