// The main function of every test program: an exception that the game caught and survived still fails the test.
#include "base/uncaught.h"

int main(int count, char** arguments)
{
    testing::InitGoogleTest(&count, arguments);
    base::setUncaughtHook([](const std::string& message) { ADD_FAILURE() << "uncaught: " << message; });
    return RUN_ALL_TESTS();
}
