/*
 * Turns the command line into settings, runs one Session with them and prints what it measured.
 * The options come in pairs of name and value, and a wrong one ends the program through Fail
 * before any session exists. The exit code is 0 after a run without logged errors, 1 if the game
 * logged some, and 2 for a wrong command line.
 */
using System.Globalization;
using Playthrough;

// Simulates a player in the real game, as fast as the machine can, and prints the results as "key=value" lines.
double hours = 1, careless = 0;
int day = 0, seed = 1;
string data = "", shots = "";
const string Help = """
    playthrough [options]
      --hours H         how long the player plays, in game time (default: 1)
      --minutes M       the same in minutes
      --seed S          the seed of the random numbers (default: 1)
      --day D           days after today; with the same --data, this simulates a player who comes back
      --data DIR        the folder of the save (default: a temporary folder)
      --shots DIR       save screenshots in this folder
      --careless SHARE  the share of lessons, from 0 to 1, that the player ignores by tapping anywhere
    """;
// Must come before the parsing, so that "0.5" is read, and results are printed, with a point
// whatever the language of the machine.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
// An option without a value at the end arrives as an array of one, which the case for missing
// values matches.
foreach (var pair in args.Chunk(2))
    try
    {
        switch (pair)
        {
            case ["--hours", var value]: hours = double.Parse(value); break;
            // Shares its variable with --hours, so the later of the two wins: 90 minutes give 1.5
            // hours.
            case ["--minutes", var value]: hours = double.Parse(value) / 60; break;
            case ["--day", var value]: day = int.Parse(value); break;
            case ["--seed", var value]: seed = int.Parse(value); break;
            case ["--data", var value]: data = value; break;
            case ["--shots", var value]: shots = value; break;
            case ["--careless", var value]: careless = double.Parse(value); break;
            case ["--help", ..]:
                Console.WriteLine(Help);
                return 0;
            case ["--hours" or "--minutes" or "--day" or "--seed" or "--data" or "--shots" or "--careless"]:
                return Fail($"{pair[0]} needs a value.");
            default:
                return Fail($"Unknown option: {pair[0]}.");
        }
    }
    catch (FormatException)
    {
        return Fail($"Invalid value for {pair[0]}: \"{pair[1]}\".");
    }
using var session = new Session(seed, day, data, shots, careless);
session.Play(TimeSpan.FromHours(hours));
session.End();
// The results are computed while this loop asks for them, so the session must not be disposed yet.
foreach (var (key, value) in session.GetResults()) Console.WriteLine($"{key}={value}");
return session.Errors == 0 ? 0 : 1;

static int Fail(string error)
{
    Console.Error.WriteLine($"{error}\n{Help}");
    return 2;
}
