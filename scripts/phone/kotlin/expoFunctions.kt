package expo.modules.kotlin.functions

import expo.modules.kotlin.modules.AsyncFunctionBuilder

infix fun <R, A> AsyncFunctionBuilder.Coroutine(work: suspend (A) -> R): Unit = TODO()
infix fun <R, A, B> AsyncFunctionBuilder.Coroutine(work: suspend (A, B) -> R): Unit = TODO()
