// Stands for the precompiled header of all tests.
