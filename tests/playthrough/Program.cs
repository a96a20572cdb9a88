using Playthrough;

// Somebody plays the real game, as fast as this machine can, and says how far he came: one "key=value" a line.
var (hours, day, seed, data, shots, careless) = (1d, 0, 1, "", "", 0d);
for (var i = 0; i + 1 < args.Length; i += 2)
    switch (args[i])
    {
        case "--hours": hours = double.Parse(args[i + 1]); break;
        case "--minutes": hours = double.Parse(args[i + 1]) / 60; break;
        // So many days after today: with the same data, somebody comes back.
        case "--day": day = int.Parse(args[i + 1]); break;
        case "--seed": seed = int.Parse(args[i + 1]); break;
        case "--data": data = args[i + 1]; break;
        case "--shots": shots = args[i + 1]; break;
        // How much of what lessons tell he does not listen to: he taps anywhere instead.
        case "--careless": careless = double.Parse(args[i + 1]); break;
        default: Console.Error.WriteLine("playthrough [--hours H | --minutes M] [--seed S] [--day D] [--data DIR] [--shots DIR] [--careless SHARE]"); return 2;
    }
using var session = new Session(seed, day, data, shots, careless);
session.Play(TimeSpan.FromHours(hours));
session.End();
foreach (var (key, value) in session.Figures()) Console.WriteLine($"{key}={value}");
return session.Errors == 0 ? 0 : 1;
