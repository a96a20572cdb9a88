using Playthrough;

// Somebody plays the real game, as fast as this machine can, and says how far he came: one "key=value" a line.
double hours = 1, careless = 0;
int day = 0, seed = 1;
string data = "", shots = "";
foreach (var pair in args.Chunk(2))
    switch (pair)
    {
        case ["--hours", var value]: hours = double.Parse(value); break;
        case ["--minutes", var value]: hours = double.Parse(value) / 60; break;
        // So many days after today: with the same data, somebody comes back.
        case ["--day", var value]: day = int.Parse(value); break;
        case ["--seed", var value]: seed = int.Parse(value); break;
        case ["--data", var value]: data = value; break;
        case ["--shots", var value]: shots = value; break;
        // How much of what lessons tell he does not listen to: he taps anywhere instead.
        case ["--careless", var value]: careless = double.Parse(value); break;
        default:
            Console.Error.WriteLine("playthrough [--hours H | --minutes M] [--seed S] [--day D] [--data DIR] [--shots DIR] [--careless SHARE]");
            return 2;
    }
using var session = new Session(seed, day, data, shots, careless);
session.Play(TimeSpan.FromHours(hours));
session.End();
foreach (var (key, value) in session.Figures()) Console.WriteLine($"{key}={value}");
return session.Errors == 0 ? 0 : 1;
