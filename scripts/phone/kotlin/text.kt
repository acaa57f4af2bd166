package android.text

import android.graphics.Canvas
import android.graphics.Paint

class TextPaint(flags: Int) : Paint(flags)

abstract class Layout {
  abstract val height: Int
  abstract val lineCount: Int
  abstract fun draw(canvas: Canvas)
  abstract fun getLineWidth(line: Int): Float
  abstract fun getLineBaseline(line: Int): Int

  enum class Alignment { ALIGN_CENTER, ALIGN_NORMAL }
}

abstract class StaticLayout : Layout() {
  abstract class Builder {
    abstract fun setAlignment(alignment: Alignment): Builder
    abstract fun build(): StaticLayout

    companion object {
      fun obtain(text: CharSequence, start: Int, end: Int, paint: TextPaint, width: Int): Builder =
        TODO()
    }
  }
}
