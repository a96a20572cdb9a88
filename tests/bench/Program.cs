using Bench;

SceneFigures.Print();
RecordFigures.Print();
