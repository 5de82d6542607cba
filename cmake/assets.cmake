# Compiles assets/ into the build folder's assets/.
