using Bench;

SceneFigures.Print();
