package app.till.printer

import android.media.AudioManager
import android.media.ToneGenerator
import android.os.Handler
import android.os.Looper
import android.util.Base64
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.functions.Coroutine
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import kotlinx.coroutines.Dispatchers
import kotlinx.coroutines.withContext

private const val BEEP_MS = 250

/** What a receipt printer needs of the phone beyond what its libraries give, and the till's beep. */
class PrinterModule : Module() {
  private val made = lazy {
    SerialLinks(appContext.reactContext ?: throw Exceptions.ReactContextLost())
  }
  private val links by made

  override fun definition() = ModuleDefinition {
    Name("TillPrinter")

    AsyncFunction("isOn") { links.isOn() }

    AsyncFunction("paired") { links.paired() }

    AsyncFunction("isConnected") { address: String -> links.isConnected(address) }

    // These wait for the printer, and every other module waits on the thread that they would hold.
    AsyncFunction("connect") Coroutine { address: String ->
      withContext(Dispatchers.IO) { links.connect(address) }
    }

    AsyncFunction("write") Coroutine { address: String, base64: String ->
      withContext(Dispatchers.IO) { links.write(address, Base64.decode(base64, Base64.DEFAULT)) }
    }

    AsyncFunction("disconnect") Coroutine { address: String ->
      withContext(Dispatchers.IO) { links.disconnect(address) }
    }

    AsyncFunction("draw") {
        text: String, value: String, bold: Boolean, large: Boolean, centred: Boolean, width: Int ->
      SlipDrawing.draw(text, value, bold, large, centred, width)
    }

    Function("beep") {
      // A phone that is short of sound makes none; the till says the same in words.
      runCatching {
        val tone = ToneGenerator(AudioManager.STREAM_MUSIC, ToneGenerator.MAX_VOLUME)
        tone.startTone(ToneGenerator.TONE_PROP_NACK, BEEP_MS)
        Handler(Looper.getMainLooper()).postDelayed({ tone.release() }, BEEP_MS * 2L)
      }
      Unit
    }

    OnDestroy {
      if (made.isInitialized()) links.disconnectAll()
    }
  }
}
