package android.os

object Build {
  object VERSION {
    val SDK_INT: Int = TODO()
  }
  object VERSION_CODES {
    const val TIRAMISU = 33
  }
}
