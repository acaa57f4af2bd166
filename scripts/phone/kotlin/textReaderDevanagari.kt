package com.google.mlkit.vision.text.devanagari

import com.google.mlkit.vision.text.TextRecognizerOptionsInterface

abstract class DevanagariTextRecognizerOptions : TextRecognizerOptionsInterface {
  class Builder {
    fun build(): DevanagariTextRecognizerOptions = TODO()
  }
}
