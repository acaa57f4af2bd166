package com.google.mlkit.vision.common

import android.content.Context
import android.net.Uri

abstract class InputImage {
  abstract val width: Int
  abstract val height: Int

  companion object {
    fun fromFilePath(context: Context, file: Uri): InputImage = TODO()
  }
}
