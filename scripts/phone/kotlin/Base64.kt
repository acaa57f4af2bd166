package android.util

object Base64 {
  const val DEFAULT = 0
  fun decode(text: String, flags: Int): ByteArray = TODO()
}
