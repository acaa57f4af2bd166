package expo.modules.kotlin.modules

import android.app.Activity
import android.content.Context

abstract class AppContext {
  abstract val reactContext: Context?
  abstract val currentActivity: Activity?
}

abstract class Module {
  val appContext: AppContext = TODO()
  abstract fun definition(): ModuleDefinitionData
}

class ModuleDefinitionData

class ModuleDefinitionBuilder {
  fun Name(name: String): Unit = TODO()
  fun OnDestroy(work: () -> Unit): Unit = TODO()
  fun OnActivityEntersForeground(work: () -> Unit): Unit = TODO()

  fun Function(name: String, work: () -> Any?): Unit = TODO()
  fun AsyncFunction(name: String): AsyncFunctionBuilder = TODO()
  fun AsyncFunction(name: String, work: () -> Any?): Unit = TODO()
  fun <R, A> AsyncFunction(name: String, work: (A) -> R): Unit = TODO()
  fun <R, A, B> AsyncFunction(name: String, work: (A, B) -> R): Unit = TODO()
  fun <R, A, B, C, D, E, F> AsyncFunction(name: String, work: (A, B, C, D, E, F) -> R): Unit =
    TODO()
}

class AsyncFunctionBuilder

fun Module.ModuleDefinition(describe: ModuleDefinitionBuilder.() -> Unit): ModuleDefinitionData =
  TODO()
