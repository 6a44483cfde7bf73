Console.WriteLine("Tarnwheel");
