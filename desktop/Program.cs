Console.WriteLine("No window yet.");
