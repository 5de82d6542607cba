"""The game at the other end of a pipe, for programs that play it."""
import json
import subprocess
import sys


class Game:
    def __init__(self, program, save, *options):
        self.process = subprocess.Popen([program, "--save", save, *options], stdin=subprocess.PIPE, stdout=subprocess.PIPE, text=True)
        self.lines = []

    def ask(self, line):
        return self.ask_all([line])[0]

    def ask_all(self, lines):
        """Sends many lines at once, which takes a fraction of the time."""
        self.lines += lines
        self.process.stdin.write("".join(line + "\n" for line in lines))
        self.process.stdin.flush()
        replies = [self.process.stdout.readline() for _ in lines]
        if not all(replies):
            self.process.wait()
            self.fail("the game has stopped")
        replies = [json.loads(reply) for reply in replies]
        self.reply = replies[-1]
        return replies

    def tell(self, line):
        """Returns whether the game could carry out the line. Fails if the game caught an error."""
        if "the game caught" in self.ask(line).get("error", ""):
            self.fail(self.reply["error"])
        return self.reply["ok"]

    def must(self, line):
        if not self.tell(line):
            self.fail(self.reply["error"])

    def state(self):
        self.must("log")  # otherwise the log would grow for ever
        self.must("state")
        return self.reply

    def memory(self):
        """The memory in kB."""
        self.must("state memory")
        return self.reply["memory"]

    def fail(self, message):
        print("\n".join(self.lines[-200:]))
        if self.process.poll() is None and self.tell("state"):
            print({name: value for name, value in self.reply.items() if name != "objects"})
        sys.exit(f"{message} (the last lines are above)")
