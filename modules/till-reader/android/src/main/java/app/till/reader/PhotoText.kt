package app.till.reader

import android.content.Context
import android.net.Uri
import com.google.android.gms.tasks.Tasks
import com.google.mlkit.vision.common.InputImage
import com.google.mlkit.vision.text.Text
import com.google.mlkit.vision.text.TextRecognition
import com.google.mlkit.vision.text.devanagari.DevanagariTextRecognizerOptions
import com.google.mlkit.vision.text.latin.TextRecognizerOptions
import java.io.File

private const val PAGE = 1
private const val WORD = 5

/** The words of a photo as a table, in the columns that the browser's reader has too. */
internal object PhotoText {
  fun read(context: Context, photo: ByteArray, devanagari: Boolean): String {
    // From a file the picture is taken upright, as the phone was held; from bytes it is not.
    val file = File.createTempFile("paper", null, context.cacheDir)
    val options =
      if (devanagari) DevanagariTextRecognizerOptions.Builder().build()
      else TextRecognizerOptions.DEFAULT_OPTIONS
    val reader = TextRecognition.getClient(options)
    try {
      file.writeBytes(photo)
      val image = InputImage.fromFilePath(context, Uri.fromFile(file))
      return table(Tasks.await(reader.process(image)), image.width, image.height)
    } finally {
      reader.close()
      file.delete()
    }
  }

  private fun table(text: Text, width: Int, height: Int): String = buildString {
    row(PAGE, 0, 0, 0, 0, 0, width, height, -1, "")
    text.textBlocks.forEachIndexed { block, found ->
      found.lines.forEachIndexed { line, words ->
        words.elements.forEachIndexed { word, element ->
          element.boundingBox?.let {
            val sure = (element.confidence * 100).toInt()
            row(WORD, block, line, word, it.left, it.top, it.width(), it.height(), sure, element.text)
          }
        }
      }
    }
  }

  private fun StringBuilder.row(
    level: Int, block: Int, line: Int, word: Int,
    x: Int, y: Int, width: Int, height: Int, sure: Int, text: String,
  ) {
    listOf(level, 1, block, 1, line, word, x, y, width, height, sure, text)
      .joinTo(this, "\t", postfix = "\n")
  }
}
