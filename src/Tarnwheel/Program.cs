using Backend;
using Engine;
using Game;

using var backend = new BackendServer(ServerOptions.FromEnvironment());
backend.problem += Log.Error;
ServerApi.backend = backend;

Window.Open("Tarnwheel");
Window.Run();
