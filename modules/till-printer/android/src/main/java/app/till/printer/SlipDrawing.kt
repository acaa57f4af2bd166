package app.till.printer

import android.graphics.Bitmap
import android.graphics.Canvas
import android.graphics.Color
import android.graphics.Paint
import android.graphics.Typeface
import android.text.Layout
import android.text.StaticLayout
import android.text.TextPaint
import kotlin.math.ceil

/** Draws a text that a receipt printer has no letters for, in rows of dots, eight to a byte. */
object SlipDrawing {
  private const val LETTER_DOTS = 26f
  private const val GAP_DOTS = 12f
  private const val DARK = 128

  fun draw(text: String, value: String, bold: Boolean, large: Boolean, centred: Boolean, width: Int): ByteArray {
    val paint = TextPaint(Paint.ANTI_ALIAS_FLAG)
    paint.color = Color.BLACK
    paint.textSize = if (large) LETTER_DOTS * 2 else LETTER_DOTS
    paint.typeface = if (bold) Typeface.DEFAULT_BOLD else Typeface.DEFAULT
    val layout = StaticLayout.Builder.obtain(text, 0, text.length, paint, width)
      .setAlignment(if (centred) Layout.Alignment.ALIGN_CENTER else Layout.Alignment.ALIGN_NORMAL)
      .build()

    val lastLine = layout.lineCount - 1
    val fits = layout.getLineWidth(lastLine) + GAP_DOTS + paint.measureText(value) <= width
    val ownLine = value.isNotEmpty() && !fits
    val lineHeight = ceil(paint.fontSpacing).toInt()
    val height = layout.height + if (ownLine) lineHeight else 0
    val bitmap = Bitmap.createBitmap(width, height, Bitmap.Config.ARGB_8888)
    val canvas = Canvas(bitmap)
    canvas.drawColor(Color.WHITE)
    layout.draw(canvas)
    if (value.isNotEmpty()) {
      val baseline = layout.getLineBaseline(lastLine) + if (ownLine) lineHeight else 0
      canvas.drawText(value, width - paint.measureText(value), baseline.toFloat(), paint)
    }
    return dotsOf(bitmap)
  }

  private fun dotsOf(bitmap: Bitmap): ByteArray {
    val pixels = IntArray(bitmap.width * bitmap.height)
    bitmap.getPixels(pixels, 0, bitmap.width, 0, 0, bitmap.width, bitmap.height)
    bitmap.recycle()
    val dots = ByteArray(pixels.size / 8)
    pixels.forEachIndexed { i, pixel ->
      if (Color.green(pixel) < DARK) {
        dots[i / 8] = (dots[i / 8].toInt() or (0x80 shr (i % 8))).toByte()
      }
    }
    return dots
  }
}
