// The source file from which the precompiled header of all tests is made.
