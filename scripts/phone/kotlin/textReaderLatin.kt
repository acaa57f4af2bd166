package com.google.mlkit.vision.text.latin

import com.google.mlkit.vision.text.TextRecognizerOptionsInterface

abstract class TextRecognizerOptions : TextRecognizerOptionsInterface {
  companion object {
    val DEFAULT_OPTIONS: TextRecognizerOptions = TODO()
  }
}
