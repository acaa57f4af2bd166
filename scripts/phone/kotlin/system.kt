package android.system

import java.io.FileDescriptor

object Os {
  fun open(path: String, flags: Int, mode: Int): FileDescriptor = TODO()
  fun fsync(file: FileDescriptor): Unit = TODO()
  fun close(file: FileDescriptor): Unit = TODO()
  fun rename(from: String, to: String): Unit = TODO()
}

object OsConstants {
  val O_RDONLY: Int = TODO()
  val O_RDWR: Int = TODO()
}
