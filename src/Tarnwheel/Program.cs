using Engine;

Window.Open("Tarnwheel");
Window.Run();
