return App.Run(new("hx", "1.0.0") { Title = "Ashgrove Dale" }, () => Scenes.Load("Start").Forget());
