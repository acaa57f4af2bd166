package android.os

object Build {
  object VERSION {
    val SDK_INT: Int = TODO()
  }
  object VERSION_CODES {
    const val TIRAMISU = 33
  }
}

abstract class Looper {
  companion object {
    fun getMainLooper(): Looper = TODO()
  }
}

class Handler(looper: Looper) {
  fun postDelayed(work: Runnable, ms: Long): Boolean = TODO()
}
