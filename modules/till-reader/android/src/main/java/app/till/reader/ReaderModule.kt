package app.till.reader

import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.functions.Coroutine
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import kotlinx.coroutines.Dispatchers
import kotlinx.coroutines.withContext

/** Reads the printed text on a photo, on the phone alone. */
class ReaderModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("TillReader")

    // It takes a second, and every other module waits on the thread that it would hold.
    AsyncFunction("read") Coroutine { photo: ByteArray, devanagari: Boolean ->
      val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
      withContext(Dispatchers.IO) { PhotoText.read(context, photo, devanagari) }
    }
  }
}
