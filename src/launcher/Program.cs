Console.WriteLine("Holm");
