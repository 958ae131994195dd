Console.WriteLine("Tootle Town");
