enum AnimalSize { UNKNOWN = -1, Small = 1, Medium, Large }
