using Playthrough;

// Simulates a player in the real game, as fast as the machine can, and prints the results as "key=value" lines.
double hours = 1, careless = 0;
int day = 0, seed = 1;
string data = "", shots = "";
foreach (var pair in args.Chunk(2))
    switch (pair)
    {
        case ["--hours", var value]: hours = double.Parse(value); break;
        case ["--minutes", var value]: hours = double.Parse(value) / 60; break;
        // Days after today. With the same data, this simulates a player who comes back.
        case ["--day", var value]: day = int.Parse(value); break;
        case ["--seed", var value]: seed = int.Parse(value); break;
        case ["--data", var value]: data = value; break;
        case ["--shots", var value]: shots = value; break;
        // The share of lessons, from 0 to 1, that the player ignores by tapping anywhere.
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
