package com.google.mlkit.vision.text

import android.graphics.Rect
import com.google.android.gms.tasks.Task
import com.google.mlkit.vision.common.InputImage

abstract class Text {
  abstract val textBlocks: List<TextBlock>

  abstract class TextBlock {
    abstract val lines: List<Line>
  }
  abstract class Line {
    abstract val elements: List<Element>
  }
  abstract class Element {
    abstract val text: String
    abstract val boundingBox: Rect?
    abstract val confidence: Float
  }
}

interface TextRecognizerOptionsInterface

abstract class TextRecognizer {
  abstract fun process(image: InputImage): Task<Text>
  abstract fun close()
}

object TextRecognition {
  fun getClient(options: TextRecognizerOptionsInterface): TextRecognizer = TODO()
}
