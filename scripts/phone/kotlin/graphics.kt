package android.graphics

abstract class Bitmap {
  abstract val width: Int
  abstract val height: Int
  abstract fun recycle()
  abstract fun getPixels(
    pixels: IntArray, offset: Int, stride: Int, x: Int, y: Int, width: Int, height: Int,
  )

  enum class Config { ARGB_8888 }

  companion object {
    fun createBitmap(width: Int, height: Int, config: Config): Bitmap = TODO()
  }
}

class Canvas(bitmap: Bitmap) {
  fun drawColor(colour: Int): Unit = TODO()
  fun drawText(text: String, x: Float, y: Float, paint: Paint): Unit = TODO()
}

object Color {
  const val BLACK = -0x1000000
  const val WHITE = -1
  fun green(colour: Int): Int = TODO()
}

abstract class Typeface {
  companion object {
    val DEFAULT: Typeface = TODO()
    val DEFAULT_BOLD: Typeface = TODO()
  }
}

open class Paint(flags: Int) {
  var color: Int = TODO()
  var textSize: Float = TODO()
  var typeface: Typeface? = TODO()
  val fontSpacing: Float = TODO()
  fun measureText(text: String): Float = TODO()

  companion object {
    const val ANTI_ALIAS_FLAG = 1
  }
}

abstract class Rect {
  @JvmField val left: Int = TODO()
  @JvmField val top: Int = TODO()
  abstract fun width(): Int
  abstract fun height(): Int
}
