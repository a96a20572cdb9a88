using Bench;

SceneFigures.Print();
RecordFigures.Print();
EventFigures.Print();
