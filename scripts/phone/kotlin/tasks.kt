package com.google.android.gms.tasks

abstract class Task<T>

object Tasks {
  fun <T> await(task: Task<T>): T = TODO()
}
