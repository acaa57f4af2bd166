package android.media

object AudioManager {
  const val STREAM_MUSIC = 3
}

class ToneGenerator(stream: Int, volume: Int) {
  fun startTone(tone: Int, ms: Int): Boolean = TODO()
  fun release(): Unit = TODO()

  companion object {
    const val MAX_VOLUME = 100
    const val TONE_PROP_NACK = 26
  }
}
